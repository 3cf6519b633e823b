import { parse } from '@babel/parser';
import { type CallExpression, type JSXAttribute, type Node, type ObjectProperty, traverseFast } from '@babel/types';

/** Properties that hold a key for a later lookup. */
const keyProperty = /^(title|subtitle|label|text|message|description|about|hint|placeholder|i18n)Key$/;

function parseSource(source: string, isTsx: boolean): Node {
  return parse(source, { sourceType: 'module', plugins: isTsx ? ['typescript', 'jsx'] : ['typescript'] });
}

/**
 * Finds the keys that a source file looks up with `t` or keeps under a name such as `titleKey`. In a key built from a
 * value, "*" stands for the value: "countries.*".
 */
export function findUsedKeys(source: string, isTsx: boolean): string[] {
  const keys: string[] = [];
  traverseFast(parseSource(source, isTsx), (node) => {
    if (node.type === 'CallExpression' && isTranslation(node)) {
      keys.push(...readKeys(node.arguments[0]));
    } else if ((node.type === 'ObjectProperty' || node.type === 'JSXAttribute') && keyProperty.test(readName(node))) {
      keys.push(...readKeys(node.value));
    }
  });
  return keys;
}

/** Finds every string of names and dots, wherever it stands. Some are keys that a function returns or a table holds. */
export function findDottedNames(source: string, isTsx: boolean): string[] {
  const names: string[] = [];
  traverseFast(parseSource(source, isTsx), (node) => {
    if (node.type === 'StringLiteral' || node.type === 'TemplateLiteral') names.push(...readKeys(node));
  });
  return names.filter((name) => /^\w+(\.[\w*-]+)+$/.test(name));
}

function isTranslation({ callee }: CallExpression): boolean {
  const name = callee.type === 'MemberExpression' ? callee.property : callee;
  return name.type === 'Identifier' && name.name === 't';
}

function readName(node: ObjectProperty | JSXAttribute): string {
  const name = node.type === 'ObjectProperty' ? node.key : node.name;
  return name.type === 'Identifier' || name.type === 'JSXIdentifier' ? name.name : '';
}

function readKeys(node: Node | null | undefined): string[] {
  switch (node?.type) {
    case 'StringLiteral':
      return [node.value];
    case 'TemplateLiteral':
      return [node.quasis.map(({ value }) => value.cooked).join('*')];
    case 'TSAsExpression':
    case 'JSXExpressionContainer':
      return readKeys(node.expression);
    case 'ConditionalExpression':
      return [...readKeys(node.consequent), ...readKeys(node.alternate)];
    case 'LogicalExpression':
      return [...readKeys(node.left), ...readKeys(node.right)];
    default:
      return [];
  }
}
