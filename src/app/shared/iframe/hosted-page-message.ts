/** Message that a hosted page may post, besides the text "myevent". Any field may be missing, or have another type. */
export interface HostedPageMessage {
  /** 1 asks for the bills. */
  callbackPayment?: unknown;
  /** 1 asks for the home. */
  callback?: unknown;
  back?: unknown;
  /** Screen that the hosted page shows, or its request to the app. */
  pantalla?: 'confirmation' | 'DownloadImg' | 'changeHeader' | 'detail' | 'delete';
  /** The header's layout and title. */
  type?: number | string;
  title?: string;
  /** "si" while it loads. */
  cargando?: string;
  /** "true" while it pays. */
  dcp?: string;
  app?: string;
  /** A picture. */
  base64?: string;
  /** A file as a data URL, or the address of a page. */
  share?: string;
  event_id?: string;
  /** A PDF. */
  data?: { base64?: string; fileName?: string };
  /** Sent by the pages for saved cards. */
  properties?: { app?: string; action?: string };
  firebase?: { tagName?: string; dimensions?: Record<string, unknown> };
}
