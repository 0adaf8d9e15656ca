import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { memberService } from '@/stores/members/memberService';

async function readPhotos() {
  const { data } = await memberService.getPhotos(currentScope().venue);
  return { paths: data?.data?.[0]?.picurl?.split(',').filter(Boolean) ?? [] };
}

/**
 * Form for photos of the venue's paper member list. The platform adds the members on these photos to the
 * venue. Saving replaces all photos.
 */
export class PhotoForm extends RecordForm<{ paths: string[] }> {
  static open = async () => new PhotoForm(await readPhotos());

  save() {
    const stadium_id = currentScope().venue;
    return this.sendChange('save', {
      before: () => this.catchUp(readPhotos(), { paths: '照片' }),
      send: () => memberService.postPhotos({ picurl: this.data.paths.join(), stadium_id }),
      reload: rootStore.stadiumCMember.fetchPhotoList,
    });
  }
}
