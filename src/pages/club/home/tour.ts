import { contents } from 'kovan-intro-logic/contents';

const group = ['club', 'clubForce'];

/** The controls that a guided tour of the club can highlight. */
export const tour = {
  title: { group, step: 1, content: contents.ClubTitleContent },
  box: { group, step: 4, multi_step: 0, content: contents.ClubMessageContent, direction: 'top' },
  ranking: { group, step: 4, multi_step: 1, content: contents.ClubActionPKContent, direction: 'top' },
  activities: {
    group,
    step: 4,
    multi_step: 2,
    content: contents.ClubActionMyActivityContent,
    direction: 'top',
  },
  input: { group, step: 5, content: contents.ClubToolbarContent, direction: 'top' },
} as const;
