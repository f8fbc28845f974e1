import { serveDrawings } from '../../drawings.ts';
import type { Service } from '../../routers.ts';
import { splashPictures } from '../../seed/splashPictures.ts';

/** The pictures that the app shows while it starts, in their order. */
export const splash: Service = (doors, endpoints) => {
  doors.anyone.get(endpoints.GET_DYNAMIC_SPLASH, ({ url }) => ({
    data: Object.keys(splashPictures).map(id => ({
      id,
      url: `${url.origin}/static/splash/${id}.svg`,
      duration: 3,
    })),
  }));

  serveDrawings(doors, 'splash', name => splashPictures[name]);
};
