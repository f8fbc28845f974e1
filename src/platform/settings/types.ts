/** What differs from build to build. All of it can be read out of a build, so nothing here is a secret. */
export interface Settings {
  /** "PROD" in the shipped application. */
  environmentName: string;
  /** Static file hosts, ending with "/": where the environment document lies. */
  staticHost: string;
  preProductionStaticHost: string;
  /** Crash reporting; nothing is sent when empty. */
  crashReportsAddress: string;
  /** Flag service: address and environment key. */
  flagsAddress: string;
  flagsKey: string;
  [name: string]: string;
}
