import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    course: CourseStore;
  }
}

/** Kept for code outside this repository. The store's actions do nothing. */
export class CourseStore extends Base {
  async getCourses(_?: unknown) {}
  async addCourse(_?: unknown) {}
  async editCourse(_?: unknown) {}
  async getCourse(_?: unknown) {}
  async deleteCourse(_?: unknown) {}
}
