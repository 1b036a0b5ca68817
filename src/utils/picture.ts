export const imageThumb = (address: string, _width?: number | string, _quality?: number) => address;
