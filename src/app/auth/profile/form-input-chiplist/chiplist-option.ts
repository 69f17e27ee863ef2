export interface ChiplistIcon {
  /** A glyph of the icon font. */
  icon: string;
  background: string;
  color: string;
  outlined: boolean;
}

export interface ChiplistOption {
  label: string;
  /** What the control holds. */
  value: number;
  icon?: ChiplistIcon | string;
}
