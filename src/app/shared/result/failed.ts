/** Picture and heading of a page that only knows that something has failed. */
export const FAILED = {
  picture: 'assets/icon/svg/error_2.png',
  heading: '¡Oh no, algo sucedió!',
} as const;
