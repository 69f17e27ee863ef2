/** How the page looks in the build of one provider. */
export interface ContainerProvider {
  names: string[];
  logo: string;
  defaultLanguage: string;
  primaryColor: string;
  secondaryColor: string;
  textColor: string;
}

export const CONTAINER_PROVIDERS: ContainerProvider[] = [
  {
    names: ['ovenda', 'ov'],
    logo: './assets/container/ovenda/logo.svg',
    defaultLanguage: 'en',
    primaryColor: '#2E344C',
    secondaryColor: '#268A8A',
    textColor: '#C9C9C9',
  },
];
