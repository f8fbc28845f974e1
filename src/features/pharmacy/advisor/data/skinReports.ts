import { getHealthRecord } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/wrapper';
import type { PharmacyProduct } from '../../data/types';
import type { SkinSummary } from '../logic/summary';

export interface SkinReport {
  summary: SkinSummary<PharmacyProduct>;
  createdDate: string;
}

declare module '@/server/network/featureCommands' {
  interface HealthRecord {
    skinAnalysis?: SkinReport[];
  }
}

/** What the advisor has found so far, the newest first. It is kept with what is known of somebody's health. */
export async function readSkinReports(userId: string): Promise<SkinReport[]> {
  return (await sendRequest(getHealthRecord, { params: { userId } })).skinAnalysis ?? [];
}
