/*
 * Provides the names of uploaded documents and finds one by the kind of prescription and the
 * section's index.
 */
import type { RxKind } from './draft';

export const DISPLAY_RX_PRESCRIPTION = 'ePharmacy-Prescription';
export const DISPLAY_RX_CLAIM_FORM = 'ePharmacy-ClaimForm';
export const DISPLAY_RX_DIAGNOSTIC_REPORT = 'ePharmacy-DxReport';
/**
 * The names for care at home are also sent as the document's type with an upload, so changing one
 * changes that request.
 */
export const DISPLAY_RX_PRESCRIPTION_HOMECARE = 'Prescription';
export const DISPLAY_RX_CLAIM_FORM_HOMECARE = 'ClaimForm';
export const DISPLAY_RX_OTHER_DOCUMENTS_HOMECARE = 'OtherDocuments';

/**
 * The order has to match the `sections` of each kind. For homecare, section 2 gives
 * "OtherDocuments", and section 3 falls back to "Prescription".
 */
const namesByKind: Record<RxKind, readonly [string, string, string]> = {
  pharmacy: [DISPLAY_RX_PRESCRIPTION, DISPLAY_RX_CLAIM_FORM, DISPLAY_RX_DIAGNOSTIC_REPORT],
  homecare: [
    DISPLAY_RX_PRESCRIPTION_HOMECARE,
    DISPLAY_RX_CLAIM_FORM_HOMECARE,
    DISPLAY_RX_OTHER_DOCUMENTS_HOMECARE,
  ],
};

/** The name of a section's documents in a ticket. Documents of an unknown section count as prescriptions. */
export const getDocumentName = (kind: RxKind, section: number) =>
  namesByKind[kind][section] ?? namesByKind[kind][0];
