/** Pictures that the home shows until its remote banners arrive. */
export const ContentBannerAssets = {
  banner: {
    jx: 'assets/icon/svg/banner/banner_jx.svg',
    jx_trio: 'assets/icon/svg/banner/banner_jx_trio.svg',
    home: 'assets/icon/banner_hogar_fijo.svg',
  },
} as const;
