/** How a page begins that knows no more than that something has failed. */
export const FAILED = {
  picture: 'assets/icon/svg/error_2.png',
  heading: '¡Oh no, algo sucedió!',
} as const;
