interface TextRecord {
  id: number;
  text: string;
}

/**
 * For a text whose id the server gives: tells the record that it has become from those that were there before.
 * The server may cut off the blanks around it. While nobody knows the earlier ones, any could be among them.
 */
export function recogniseText(
  text: string,
  earlier: { id: number }[] | undefined,
): (record: TextRecord) => boolean {
  const newest = earlier ? Math.max(0, ...earlier.map(({ id }) => id)) : Infinity;
  return (record) => record.id > newest && record.text.trim() === text.trim();
}
