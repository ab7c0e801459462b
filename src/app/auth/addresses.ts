/** Addresses of the sign-in pages. */
export const authRoutes = { login: '/auth-tobe' } as const;
