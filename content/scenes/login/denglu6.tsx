/*
 * Covers the login with a shield and shows two contacts, each with a button to copy it.
 */
import { Btn, LoginWindow, Shield, Strong, Text } from "#kit";

/**
 * label and button are the names the code finds them by, so each use needs its own; the button
 * does not carry the address itself.
 */
const Contact = ({ label, button, address }: { label: string; button: string; address: string }) => (
  <row width={520} justify="between">
    <Strong var={label} text={address} />
    <Btn var={button} color="blue" size="small" label="复制" />
  </row>
);

/** Whom to ask for a new password; over the login, which waits below. */
export default (
  <scene atLogin width={750} height={1334}>
    <Shield var="imgAdptBg" />
    <LoginWindow title="忘记密码" height={440}>
      <Text text="请联系客服找回密码" />
      <Contact label="labQQ1" button="btnCopy1" address="service@example.com" />
      <Contact label="labQQ2" button="btnCopy2" address="help@example.com" />
      <Btn var="btnConfirm" label="确 定" />
    </LoginWindow>
  </scene>
);
