/*
 * Serves help articles and two kinds of work orders: those users send in, and feedback from
 * players about the venue. Both kinds have the same shape and live in separate lists for each
 * world, which the handlers change in place. Details and comments are looked up by id across both
 * lists, so one set of routes serves both. New orders go to the front of their list, while
 * comments go to the end of their order.
 */
import { now } from 'kovan-util/clock';
import { helpItems } from '../data/help';
import { pageOf, stamp } from '../replies';
import { type Routes, refuse, requireFields } from '../types';
import { perWorld, type World } from '../world';

/**
 * Ids follow the position, so '功能建议' is 3. Inserting a category before others would shift their
 * ids.
 */
const categories = ['功能异常', '体验问题', '功能建议', '其他'].map((category_name, index) => ({
  id: index + 1,
  category_name,
}));

/**
 * A function, so the date is worked out when a world's data is built, not when the module loads.
 */
const yesterday = () => stamp(now().subtract(1, 'day'));

/**
 * Used for both lists. Feedback from players has `user` 0 and no category.
 */
interface WorkOrder {
  id: number;
  user: number;
  category_name: string;
  username: string;
  created_time: string;
  content: string;
  attachment: string;
  comments: object[];
}

const workOrders = perWorld((world): WorkOrder[] => [
  {
    id: world.nextId(),
    user: 1,
    category_name: '功能建议',
    username: '王馆长',
    created_time: yesterday(),
    content: '希望包场可以一次选择多个日期。',
    attachment: '',
    comments: [
      {
        username: 'customer_service',
        created_time: yesterday(),
        content: '感谢您的建议，我们会在后续版本中考虑。',
        attachments: '',
      },
    ],
  },
]);

/** Feedback from players about the venue. */
export const playerFeedback = perWorld((world): WorkOrder[] => [
  {
    id: world.nextId(),
    user: 0,
    category_name: '',
    username: '羽毛球小张',
    created_time: yesterday(),
    content: '3号场的灯有点暗。',
    attachment: '',
    comments: [],
  },
]);

/** Returns the work order that customer service has replied to. */
export const answeredWorkOrder = (world: World) => workOrders(world).at(-1)!;

/**
 * Searching both lists by id alone works because their ids come from the same `world.nextId()`.
 * The id may arrive as text, hence `Number`.
 */
const workOrderOf = (world: World, id: unknown) =>
  [...workOrders(world), ...playerFeedback(world)].find((order) => order.id === Number(id)) ??
  refuse('工单不存在', 404);

/**
 * Users see their own orders in 'work-order/list', while 'list-for-stadium' pages through the
 * player feedback without a filter. The comment routes name the order `subject_id`;
 * 'work-order/info' calls it `id`.
 */
export const feedback: Routes = {
  'GET help/list': ({ params }) => ({
    page_list: pageOf(
      helpItems.filter(({ title }) => title.includes(params.keyword ?? '')),
      params,
    ),
  }),
  'GET work-order/qa-categories': () => categories,
  'GET work-order/list': ({ world, user, params }) =>
    pageOf(
      workOrders(world).filter((order) => order.user === user.id),
      params,
    ),
  'GET work-order/list-for-stadium': ({ world, params }) => pageOf(playerFeedback(world), params),
  'GET work-order/info': ({ world, params }) => workOrderOf(world, params.id),
  'GET work-order/comments': ({ world, params }) => workOrderOf(world, params.subject_id).comments,
  'POST work-order/add': ({ world, user, params }) => {
    requireFields(params, 'category_id');
    const { content = '', attachment = '' } = params;
    // Either a text or a picture is enough.
    if (!content && !attachment) refuse('请输入问题描述或上传图片');
    // The order stores the name of the category, not its id, so an unknown id has to be refused
    // here.
    const category =
      categories.find(({ id }) => id === Number(params.category_id)) ?? refuse('问题类型不存在');
    // Goes to the front, so the newest order is listed first and the seeded one stays last, where
    // `answeredWorkOrder` expects it.
    workOrders(world).unshift({
      id: world.nextId(),
      user: user.id,
      category_name: category.category_name,
      username: user.username,
      created_time: stamp(),
      content,
      attachment,
      comments: [],
    });
  },
  'POST work-order/attachcomment': ({ world, user, params }) => {
    const { subject_id, content = '', attachments = '' } = params;
    // Changes the stored order directly. Comments therefore stay in the order they were written.
    workOrderOf(world, subject_id).comments.push({
      username: user.username,
      created_time: stamp(),
      content,
      attachments,
    });
  },
};
