import { DangerButton } from 'kovan-component/ActionButton';
import { ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { pictures } from 'kovan-platform/pictures';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { DoorCode } from './DoorCode';
import { daysLeft } from './daysLeft';
import { PersonForm, personRules } from './PersonForm';

const styles = createStyle({
  remark: { height: 224, paddingVertical: 16, textAlignVertical: 'top' },
});

const question = { ...unsavedQuestion, contentText: '退出后，您所编辑的内容将不会保存' };

const labelWidth = 256;

/** Authorises a person to enter the venue until a given date, or edits an authorisation. */
export default observer((screen: ScreenProps<'StadiumEntryAuthorizationAddPage'>) => {
  const { navigation } = screen;
  const savedPerson = getParam(screen, 'el');
  const [person] = useState(() => new PersonForm(savedPerson));
  const { data, pickEndDate } = person;
  const leave = useLeaveQuestion(navigation, () => person.isChanged, question);
  const form = useForm(person, {
    rules: personRules,
    pickers: { effect_time_end: pickEndDate },
    send: () => person.save().then(leave),
  });
  const remove = async () => (await ignoreFailure(person.remove())) && leave();

  const openFacePage = () =>
    rootStore.alert.fetchWith('StadiumEntryAuthorizationFacePage.goFace', async () => {
      const { face_photo } = data;
      // Load this private photo into memory. If it were shown by its signed URL, the phone would keep both
      // the photo and the URL in its cache.
      const face_url =
        face_photo &&
        (await ifSameScreen(ignoreFailure(rootStore.file.secretUrl(face_photo).then(pictures.hold))));
      const updateFaceUrl = person.setAttr('face_photo');
      navigation.navigate('StadiumEntryAuthorizationFacePage', { face_url: face_url || '', updateFaceUrl });
    });

  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput
          label="被授权人手机号"
          placeholder="请填写被授权人手机号"
          keyboardType="number-pad"
          format={mobileFilter}
          width={labelWidth}
          {...form.field('mobile', 'username')}
        />
        <ItemInput
          label="被授权人姓名"
          placeholder="请填写被授权人姓名"
          width={labelWidth}
          {...form.field('username')}
          {...doneKeyProps}
        />
        <PickerField
          label="录入被授权人人脸"
          placeholder=""
          width={labelWidth}
          value={data.face_photo && '人脸已录入'}
          onPress={openFacePage}
        />
        <PickerField
          label="有效期至"
          placeholder="请选择到期时间"
          width={labelWidth}
          value={data.effect_time_end && `${data.effect_time_end}   ${daysLeft(data.effect_time_end)}`}
          onPress={pickEndDate}
        />
        <ItemInput
          label="备注"
          placeholder="请填写备注"
          width={labelWidth}
          {...form.field('remark')}
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          centerV={false}
          wrapStyle={styles.pt12}
          style={styles.remark}
        />
      </Group>
      {savedPerson?.user_qr && rootStore.stadium.hasLimitAI(true) ? (
        <DoorCode code={savedPerson.user_qr} />
      ) : null}
      {person.id > 0 && (
        <DangerButton style={styles.mlr16} onPress={remove}>
          删除
        </DangerButton>
      )}
    </FormPage>
  );
});
