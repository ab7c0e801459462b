import { environment } from '../../environments/environment';

const { production, contentUrl, developmentContentUrl } = environment;

/** A picture of the operator's content store; `path` follows its bucket. */
export const contentPicture = (path: string) =>
  `${production ? `${contentUrl}/prod` : `${developmentContentUrl}/dev`}/${path}`;
