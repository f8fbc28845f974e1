import { getHealthRecord } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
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

/** Reads all skin analyses, the newest first. They are part of the health record. */
export async function readSkinReports(userId: string): Promise<SkinReport[]> {
  return (await sendRequest(getHealthRecord, { params: { userId } })).skinAnalysis ?? [];
}
