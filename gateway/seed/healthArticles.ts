/** What stands below the readings of blood fats. */
export const bloodFats = [
  {
    title: { en: 'What keeps a heart healthy', ar: 'ما الذي يحافظ على صحة القلب' },
    icon: 'heart-pulse',
    page: 'heart',
    minutes: 3,
  },
];
