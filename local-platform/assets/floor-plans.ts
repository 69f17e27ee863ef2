/** Name, colour, and the place in percent of the plan. */
type Room = [name: string, colour: string, left: number, top: number, width: number, height: number];

/** The seed puts a pin into each room. */
export const floorPlans: Record<string, { width: number; height: number; rooms: Room[] }> = {
  halls: {
    width: 1200,
    height: 800,
    rooms: [
      ['North Hall', '#cfe3f1', 4, 6, 42, 36],
      ['South Hall', '#d0ebe4', 4, 58, 32, 36],
      ['Lighthouse Studio', '#e6d6ee', 48, 6, 26, 36],
      ['Terrace', '#dfeccd', 76, 6, 20, 88],
      ['Info desk', '#fbdccb', 38, 58, 17, 36],
      ['Cloakroom', '#eadfd9', 57, 58, 17, 36],
    ],
  },
  gallery: {
    width: 800,
    height: 1100,
    rooms: [
      ['Posters', '#dadcf2', 6, 4, 88, 34],
      ['Meeting tables', '#d0ebe4', 6, 46, 43, 50],
      ['Quiet room', '#f6d5e1', 52, 46, 42, 24],
      ['Coffee bar', '#fbdccb', 52, 72, 42, 24],
    ],
  },
};
