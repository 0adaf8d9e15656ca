import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { ClubForm } from './ClubForm';

export default function ClubAddPage({ navigation }: ScreenProps) {
  const { postAddClub } = rootStore.club.clubInfoManagerControllerInstance;
  // The new club's home has taken the form's place, unless it couldn't load.
  return <ClubForm navigation={navigation} send={async (form) => !(await postAddClub(form))} />;
}
