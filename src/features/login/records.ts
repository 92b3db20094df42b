/**
 * Shapes of what the login, password and registration forms send, and of what a login answers.
 */
export interface LoginForm {
  phonenumber: string
  verifycode: string
  password: string
}

export interface Login {
  accessToken: string
  userId: string
  /** Not set while the salesman has his initial password. */
  isResetPassword?: boolean
  post: string
}

export interface NewPassword {
  passWord: string
  confirmpassword: string
}

/**
 * `Verifycode` may be left out, as both password endpoints share this type.
 */
export type PasswordChange = NewPassword & { Phone: string; Verifycode?: string }

export type NewEmployee = Record<'Phone' | 'VerificationCode' | 'Name' | 'Pwd' | 'confirmpassword' | 'Post', string>
