import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { ClubForm } from './ClubForm';

export default function ClubAddPage({ navigation }: ScreenProps) {
  const { postAddClub } = rootStore.club.clubInfoManagerControllerInstance;
  // Close the form only if the new club's home page failed to load. Otherwise, `postAddClub` has already
  // opened that page in place of the form.
  return <ClubForm navigation={navigation} send={async (form) => !(await postAddClub(form))} />;
}
