import { StorageService } from '../../core/storage/storage.service';

/** Place where the plan change of a mobile line was entered, for its events. */
export interface PlanEntry {
  ep_format: 'card' | 'deeplink' | 'widget';
  ep_label: string;
  ep_section: string;
  ep_type: string;
  ep_screen: string;
}

const ENTRY = 'ep_variables';

export const notePlanEntry = (storage: StorageService, entry: PlanEntry): void =>
  storage.setJsonData(ENTRY, entry);

export const planEntry = (storage: StorageService): Partial<PlanEntry> =>
  storage.getJsonData<PlanEntry>(ENTRY, 'record') ?? {};
