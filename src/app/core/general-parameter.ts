import { StorageService } from './storage/storage.service';

interface GeneralParameter {
  code: string;
  /** JSON texts; not every entry has a second one. */
  value?: string;
  value1?: string;
  value2?: string[] | null;
}

const PARAMETERS = 'getJsonGeneralParameter';

export const keepGeneralParameters = (storage: StorageService, list: unknown[]): void =>
  storage.setJsonData(PARAMETERS, list);

export const forgetGeneralParameters = (storage: StorageService): void =>
  storage.removeData(PARAMETERS);

const DEFAULT_PICTURES = ['/assets/img/auth-tobe/unassociated-mobile1.svg'];

/** One entry of the remote parameters that sign-in has fetched; null when it is missing or cannot be read. */
export function getGeneralParameter<V, V1 = unknown>(
  storage: StorageService,
  code: string,
): { value: V; value1: V1 | null; value2: string[] } | null {
  const list = storage.getJsonData<(GeneralParameter | null)[]>(PARAMETERS, 'list') ?? [];
  const entry = list.find((parameter) => parameter?.code === code);
  if (!entry) return null;
  try {
    return {
      value: JSON.parse(entry.value ?? '') as V,
      value1: JSON.parse(entry.value1 || 'null') as V1 | null,
      value2: entry.value2 ?? DEFAULT_PICTURES,
    };
  } catch {
    return null;
  }
}
