/** A networking room. */
export interface MinglaRoom {
  id: number;
  name: string;
  description?: string | null;
  poster_image?: string | null;
  logo_image?: string | null;
  primary_colour?: string | null;
  start?: string | null;
  end?: string | null;
  display_start?: boolean;
  display_end?: boolean;
}

/** Lets one person into one networking room. */
export interface MinglaInviteToken {
  /** The room service's address, up to the place of the tenant's id. */
  host: string;
  tenant_id: string;
  room_id: string;
  token: string;
}
