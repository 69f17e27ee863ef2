/** The texts of an enumeration of the API, so that a record's field can be compared with a member or a literal. */
export type EnumValue<T extends Record<string, string>> = T[keyof T];
