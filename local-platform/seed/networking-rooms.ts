export interface NetworkingRoom {
  id: number;
  name: string;
  description: string;
  primary_colour: string;
}

export const createNetworkingRooms = (): NetworkingRoom[] => [
  { id: 1, name: 'The Lighthouse', description: 'For everybody who is new here.', primary_colour: '#01579b' },
  {
    id: 2,
    name: 'Captain’s Table',
    description: 'Founders and those who fund them.',
    primary_colour: '#00695c',
  },
];
