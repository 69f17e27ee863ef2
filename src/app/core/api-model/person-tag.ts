/** A label that groups people, and filters lists of them. */
export interface PersonTag {
  id: number;
  text: string;
  background_colour: string;
  text_colour: string;
  is_private: boolean;
}
