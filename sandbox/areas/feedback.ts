import { now } from 'kovan-util/clock';
import { helpItems } from '../data/help';
import { pageOf, stamp } from '../replies';
import { need, type Routes, refuse } from '../types';
import { part, type World } from '../world';

const categories = ['功能异常', '体验问题', '功能建议', '其他'].map((category_name, index) => ({
  id: index + 1,
  category_name,
}));

const yesterday = () => stamp(now().subtract(1, 'day'));

interface Order {
  id: number;
  user: number;
  category_name: string;
  username: string;
  created_time: string;
  content: string;
  attachment: string;
  comments: object[];
}

const orders = part((world): Order[] => [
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

/** What players wrote about the venue. */
export const suggestions = part((world): Order[] => [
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

/** The work order that the customer service has answered. */
export const answeredOrder = (world: World) => orders(world).at(-1)!;

const orderOf = (world: World, id: unknown) =>
  [...orders(world), ...suggestions(world)].find((order) => order.id === Number(id)) ??
  refuse('工单不存在', 404);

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
      orders(world).filter((order) => order.user === user.id),
      params,
    ),
  'GET work-order/list-for-stadium': ({ world, params }) => pageOf(suggestions(world), params),
  'GET work-order/info': ({ world, params }) => orderOf(world, params.id),
  'GET work-order/comments': ({ world, params }) => orderOf(world, params.subject_id).comments,
  'POST work-order/add': ({ world, user, params }) => {
    need(params, 'category_id');
    const { content = '', attachment = '' } = params;
    if (!content && !attachment) refuse('请输入问题描述或上传图片');
    const category =
      categories.find(({ id }) => id === Number(params.category_id)) ?? refuse('问题类型不存在');
    orders(world).unshift({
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
    orderOf(world, subject_id).comments.push({
      username: user.username,
      created_time: stamp(),
      content,
      attachments,
    });
  },
};
