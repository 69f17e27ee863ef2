export interface PopoverMenuItem {
  /** A translation key. */
  label: string;
  /** A glyph of the icon font. */
  icon?: string;
  action: () => void;
  hidden?: boolean;
}
