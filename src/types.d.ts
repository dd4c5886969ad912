/** Pictures that must show without a connection are part of the code. */
declare module '*.svg' {
  const address: string;
  export default address;
}
