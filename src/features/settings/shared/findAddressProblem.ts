const IP_ADDRESS = /^((25[0-5]|2[0-4]\d|1\d\d|\d?\d)(\.(?=\d)|$)){4}$/;
const HOST_NAME = /^[\w.-]+$/;

/** Some devices are known by a host name. */
export const findAddressProblem = (host: string) =>
  !(/^\d/.test(host) ? IP_ADDRESS : HOST_NAME).test(host) && 'IP adresi 192.168.1.100 gibi yazılmalıdır.';
