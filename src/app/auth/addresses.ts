/** Where the sign-in pages live. */
export const authRoutes = { login: '/auth-tobe' } as const;
