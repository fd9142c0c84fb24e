/** True for a proxy or maintenance page, and for truncated JSON. Both arrive as plain text. */
export function isUnusableBody(body: unknown, contentType?: unknown): boolean {
  if (typeof body !== 'string' || body === '') return false;
  if (/html/i.test(String(contentType)) || /^\s*<(!doctype|!--|html|head|body)/i.test(body)) return true;
  return /^\s*[[{]/.test(body) && /json/i.test(String(contentType)) && !isJson(body);
}

/** Removes `null` from lists at any depth, in place. A series of numbers keeps its gaps: position matters there. */
export function dropNullEntries<Body>(body: Body): Body {
  if (typeof body !== 'object' || body === null) return body;
  if (Array.isArray(body) && body.includes(null) && !body.some((entry) => typeof entry === 'number')) {
    for (let index = body.length - 1; index >= 0; index -= 1) {
      if (body[index] === null) body.splice(index, 1);
    }
  }
  for (const member of Object.values(body)) dropNullEntries(member);
  return body;
}

export function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}
