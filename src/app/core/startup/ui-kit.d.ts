declare module '@ionic/core/components/p-*' {
  export const i: typeof import('@ionic/core/components').initialize;
}
