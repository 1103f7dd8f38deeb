/*
 * Offers two contacts to copy and one button to confirm.
 */
import { Btn, Dialog, Strong, Text } from "#kit";

/**
 * `label` and `button` are field names, not words on the screen, so each row needs its own pair;
 * only `address` is shown.
 */
const Contact = ({ label, button, address }: { label: string; button: string; address: string }) => (
  <row width={560} justify="between">
    <Strong var={label} text={address} />
    <Btn var={button} color="blue" size="small" label="复制" />
  </row>
);

/** Whom to ask for a new password. */
export default (
  <Dialog title="忘记密码" close={false} height={370}>
    <Text text="请联系客服找回密码" />
    <Contact label="labQQ1" button="btnCopy1" address="service@example.com" />
    <Contact label="labQQ2" button="btnCopy2" address="help@example.com" />
    <Btn var="btnConfirm" label="确 定" />
  </Dialog>
);
