import { Base } from 'kovan-state/Base';
import { get } from 'kovan-util/service';
import { observable } from 'mobx';
import { builtInTags, type FacilityTag } from './tags';

declare module 'kovan-state/rootStore' {
  interface Stores {
    tag: TagStore;
  }
}

const getTagList = get('tag/list', { retryTime: 3 }).returns<FacilityTag[] | null>();

/** Facilities that a venue can offer, such as parking, showers or a wooden floor. */
export class TagStore extends Base<object, FacilityTag> {
  /**
   * Tags by id. Tags that the server no longer offers are kept, because some venues still need their names.
   */
  @observable accessor tagsMap: Record<number, FacilityTag> = {};

  constructor() {
    super();
    this.setList(builtInTags);
  }

  fetchList(): Promise<FacilityTag[]> {
    return this.baseFetch(
      'fetchList',
      async () => {
        this.setList(builtInTags);
        const tags = (await getTagList()).data ?? [];
        Object.assign(this.tagsMap, Object.fromEntries(tags.map((tag) => [tag.id, tag])));
        this.setList(tags);
        return tags;
      },
      [],
      false,
    );
  }
}
