import type { ScreenEntry } from '@/base/navigation/createStack';
import type { MemberParams, WeightParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** The care programme for people with a chronic illness. */
    CDMWellnessRoadMap: MemberParams | undefined;
    CarePlan: MemberParams | undefined;
    /** Medicines for losing weight, which a doctor prescribes in a video visit. */
    MounjaroLanding: WeightParams | undefined;
    /** Opens after the video visit. */
    MounjaroAppointmentSummary: WeightParams & { appointmentId: string };
  }
}

export const programmeScreens: readonly ScreenEntry[] = [
  {
    name: 'CDMWellnessRoadMap',
    screen: async () => (await import('./screens/CDMWellnessRoadMap')).CDMWellnessRoadMap,
  },
  { name: 'CarePlan', screen: async () => (await import('./screens/CarePlan')).CarePlan },
];

export const weightScreens: readonly ScreenEntry[] = [
  {
    name: 'MounjaroLanding',
    screen: async () => (await import('./screens/MounjaroLanding')).MounjaroLanding,
    initialParams: {
      screen_name: 'mounjaro screen',
      page_type: 'landing page',
      pellio_category: 'doctor consult',
    },
  },
  {
    name: 'MounjaroAppointmentSummary',
    screen: async () => (await import('./screens/MounjaroAppointmentSummary')).MounjaroAppointmentSummary,
  },
];
