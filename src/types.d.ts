/** Pictures that must show without a connection are part of the code. */
declare module '*.svg' {
  const address: string;
  export default address;
}

declare module '@ionic/core/components/ion-icon.js' {
  export function defineCustomElement(): void;
}
