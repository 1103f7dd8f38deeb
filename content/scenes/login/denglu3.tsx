/*
 * Holds two windows over one background, boxGuest and boxUser, of equal height. The layout does
 * not say which of them shows; the code behind the scene switches between them.
 */
import { colors } from "#builder/art/palette";
import { Btn, Field, LoginPicture, LoginWindow, Strong, Text } from "#kit";

/**
 * Gives both captions one width, so the two fields line up. The row below the fields repeats the
 * sum by hand: its left margin of 98 is this 80 plus the gap of 18, which puts the check box under
 * the field's left edge. Change one and the other must follow.
 */
const label = { width: 80, align: "right" } as const;

/** Logging in: as the guest whom this device knows, or with an account and its password. */
export default (
  <scene atLogin width={750} height={1334}>
    <LoginPicture />
    <LoginWindow var="boxGuest" title="游 客" height={440}>
      <Strong var="labGuestID" width={560} align="center" fontSize={30} sample={{ text: "YKZH1766430000000" }} />
      <Btn var="btnLoginAsGuest" size="wide" label="游客登录" />
      <row gap={40} margin={[16, 0, 0]}>
        <Btn var="btnRegBind" color="green" label="注册并绑定" />
        <Btn var="btnUserLogin" color="blue" label="账号登录" />
      </row>
    </LoginWindow>
    <LoginWindow var="boxUser" title="帐号登陆" height={440}>
      <row gap={18}>
        <Text text="帐号" {...label} />
        <Field var="inputID" width={400} align="center" />
      </row>
      <row gap={18}>
        <Text text="密码" {...label} />
        <Field var="inputPwd" width={400} align="center" type="password" />
      </row>
      <row width={400} justify="between" margin={[0, 0, 0, 98]}>
        <check
          var="checkRememberPwd"
          skin="ui/baseUI/check.png"
          label="记住密码"
          labelSize={24}
          labelColors={colors.text}
          width={150}
          height={42}
        />
        <Text var="labForgotPwd" text="忘记密码" color={colors.blue} underline mouse />
      </row>
      <row gap={40}>
        <Btn var="btnReturnGuest" color="green" label="返回" />
        <Btn var="btnLoginAsUser" label="登 录" />
      </row>
    </LoginWindow>
  </scene>
);
