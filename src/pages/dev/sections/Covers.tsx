/*
 * Lays out cover images, the submit and logout buttons and the small bill buttons, with handlers
 * that do nothing.
 */
import { Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { ButtonBase, New, PureButton } from '@/components/buttons/appButtons';
import * as bill from '@/components/buttons/billButtons';
import { CoverImage } from '@/components/buttons/CardCover';
import { LogoutButton, SubmitButton } from '@/components/buttons/coverButtons';

const press = () => {};
/**
 * One element can stand in many places, since React elements are immutable descriptions.
 */
const gap = <SizedBox height={20} />;

/**
 * The wrapped row renders every export of the bill module with just onPress, so each export there
 * must be a component that can do with that. BookingBottom appears twice: once from the loop and
 * once with its text.
 */
export const Covers = () => (
  <SizedBox color="bg">
    <CoverImage name="stadiumBalance" mode="cover" padding={32}>
      <Text size={28} color="white">
        场馆余额
      </Text>
    </CoverImage>
    {gap}
    <CoverImage name="profile" center>
      <Text size={28}>profile</Text>
    </CoverImage>
    {gap}
    <SubmitButton text="提交" onPress={press} />
    {gap}
    <LogoutButton onPress={press} />
    {gap}
    <ButtonBase onPress={press}>确定</ButtonBase>
    {gap}
    <PureButton color="brand" onPress={press}>
      <Text size={32}>PureButton</Text>
    </PureButton>
    {gap}
    <Row wrap spread color="label">
      {Object.entries(bill).map(([name, Small]) => (
        <Small key={name} onPress={press} />
      ))}
      <bill.BookingBottom text="预订" onPress={press} />
      <New />
    </Row>
  </SizedBox>
);
