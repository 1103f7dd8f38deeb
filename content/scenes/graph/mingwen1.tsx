import { Btn, Dialog, Field, Text } from "#kit";

/** Another name for a page of inscriptions. */
export default (
  <Dialog title="铭文页改名" titleVar="labTitle" width={600} height={356} close={false}>
    <Text var="labHint" text="给这一页铭文起个名字" width={440} align="center" />
    <Field var="textName" width={380} height={68} fontSize={32} align="center" prompt="最多六个字" />
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="确 定" />
    </row>
  </Dialog>
);
