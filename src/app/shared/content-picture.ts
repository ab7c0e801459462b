import { environment } from '../../environments/environment';

const { production, contentUrl, developmentContentUrl } = environment;

/** Address of a picture in the operator's content store; `path` is its path there. */
export const contentPicture = (path: string) =>
  `${production ? `${contentUrl}/prod` : `${developmentContentUrl}/dev`}/${path}`;
