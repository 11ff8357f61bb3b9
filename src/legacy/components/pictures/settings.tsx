/*
 * Builds a table of settings pictures, turning path strings into components through line and
 * drawing once, while the module loads. Joined pieces each begin with an absolute M, so a shape
 * from box or circle can stand beside others without shifting them. None of the entries built here
 * has a wash, so onlyBorder makes no difference to them; the two imported Alexa pictures are
 * passed on as they are. The satisfies clause checks each value but keeps the exact keys known to
 * the type checker.
 */
import { AlexaLink, AlexaLinked } from './alexa';
import { box, circle, type DrawingSet, drawing, line } from './drawing';

/**
 * Closed with z, and symmetrical about x = 12, so the keyhole that security appends is centred in
 * it. That appended circle must open its own subpath with M, as circle does.
 */
const shield = 'M12 2.75l7.5 2.75v5.5c0 4.75-3 8.25-7.5 10.25C7.5 19.25 4.5 15.75 4.5 11V5.5z';
/**
 * Spans 3 to 21 on the grid of 24. With the default stroke of 1.5 the outer edge reaches 2.25 and
 * 21.75, so nothing is clipped by the box.
 */
const ring = circle(12, 12, 9);

/** Pictures that head the rows of the settings. */
export const settingsDrawings = {
  accountInformation: line(`${circle(12, 8, 4.25)}M4.25 20.75a7.75 7.25 0 0 1 15.5 0`),
  updatePassword: line(
    `${box(4.75, 10.25, 14.5, 10.5, 2.25)}M8 10.25V7.25a4 4 0 0 1 8 0v3M12 14.25v2.5`,
  ),
  homeMembers: line(
    `${circle(9, 8, 3.75)}M2.25 20.25a6.75 6.5 0 0 1 13.5 0M15.75 4.4a3.75 3.75 0 0 1 0 7.2M18.25 14.5a6.7 6.7 0 0 1 3.5 5.75`,
  ),
  internetLocations: drawing({
    line: 'M2.25 9a14 14 0 0 1 19.5 0M5.75 12.75a9 9 0 0 1 12.5 0M9.1 16.25a4.3 4.3 0 0 1 5.8 0',
    fill: circle(12, 19.5, 1.15),
  }),
  panelConnection: line(
    `${box(3, 2.75, 10.5, 18.5, 2.25)}M6.25 7h4M6.25 10.25h4M6.25 13.5h4M17 9.25a4.25 4.25 0 0 1 0 5.5M19.5 6.5a8.5 8.5 0 0 1 0 11`,
  ),
  pairAlexa: line(
    'M12 3c3.45 0 6.25 1.5 6.25 3.35S15.45 9.7 12 9.7 5.75 8.2 5.75 6.35 8.55 3 12 3zM5.75 6.35v11.3C5.75 19.5 8.55 21 12 21s6.25-1.5 6.25-3.35V6.35M10.25 14.5v2M13.75 14.5v2',
  ),
  pairAlexaImg: AlexaLink,
  unpairAlexaImg: AlexaLinked,
  emergencyReconnection: line(
    'M20.75 11.5a8.75 8.75 0 0 1-15.6 6M3.25 12.5a8.75 8.75 0 0 1 15.6-6M19.25 2.75v4h-4M4.75 21.25v-4h4M12.75 8.25l-2.5 4h3.5l-2.5 3.75',
  ),
  contact: line(
    `M5 12.75V11.5a7 7 0 0 1 14 0v1.25M19 18.25a3.25 3.25 0 0 1-3.25 2.75H13${box(3, 12.75, 4, 5.5, 1.5)}${box(17, 12.75, 4, 5.5, 1.5)}`,
  ),
  about: drawing({ line: `${ring}M12 11.25v5.25`, fill: circle(12, 7.75, 1.1) }),
  help: line(
    `${ring}${circle(12, 12, 3.75)}M5.65 5.65l3.7 3.7M14.65 14.65l3.7 3.7M18.35 5.65l-3.7 3.7M9.35 14.65l-3.7 3.7`,
  ),
  wexo: drawing({
    line: `M2.75 4l2.2 6.5L7.25 5.25l2.3 5.25L11.75 4M15.25 4h6M15.25 7.25h6M15.25 10.5h6M3.5 13.75l7.5 6.75M11 13.75 3.5 20.5${circle(18.1, 17.1, 3.4)}`,
    weight: 1.7,
  }),
  homeName: line('M3.25 11.25 12 3.75l8.75 7.5M5.75 9.5v11h12.5v-11M9 13.25h6M9 16.5h3.5'),
  location: line(
    `M12 21.5c-3.6-3.9-7-7.4-7-11.75a7 7 0 0 1 14 0c0 4.35-3.4 7.85-7 11.75z${circle(12, 9.75, 2.5)}`,
  ),
  battery: line(`${box(2, 7, 17, 10, 2.25)}M22 10.5v3M5.75 10.5v3M9 10.5v3M12.25 10.5v3`),
  utilityRatePlan: line(
    `${ring}M14.75 9.6c-.35-1.05-1.4-1.7-2.75-1.7-1.6 0-2.75.8-2.75 2 0 2.9 5.6 1.3 5.6 4.2 0 1.2-1.2 2-2.85 2-1.4 0-2.5-.65-2.85-1.7M12 6.25v1.65M12 16.1v1.65`,
  ),
  teslaPowerwall: line(
    `${box(5.25, 2.5, 13.5, 19, 2.25)}M9.25 7c1.75-.6 3.75-.6 5.5 0M12 6.6v4.15M5.25 17.5h13.5`,
  ),
  notifications: line(
    'M5.5 17.25c1.15-1.25 1.5-2.6 1.5-4.6V10.25a5 5 0 0 1 10 0v2.4c0 2 .35 3.35 1.5 4.6zM9.9 20.25c.55.65 1.25 1 2.1 1s1.55-.35 2.1-1M2.75 8.75a8.5 8.5 0 0 1 2.75-5M21.25 8.75a8.5 8.5 0 0 0-2.75-5',
  ),
  security: line(`${shield}${circle(12, 10.25, 2)}M12 12.25v3.25`),
} satisfies DrawingSet;
