/*
 * Imports the prescription events for their effect on loading; an import that throws fails the
 * run.
 */
import '@/common/analytics/prescriptionEvents';
test('x',()=>{});
