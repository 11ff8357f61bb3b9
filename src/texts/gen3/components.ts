/**
 * Texts for shared interface pieces, grouped by the piece that shows them. Names in double braces
 * are filled in by the caller and have to match the values passed: the list handle with "Garage",
 * 2 and 5 reads "Move Garage, place 2 of 5". The const assertion keeps every key and text as a
 * literal type and makes the object read-only to TypeScript.
 */
export const components = {
  loading: 'Loading',
  changeHome: 'Opens the list of your homes',
  editSection: 'Edit {{title}}',
  breakerCard: {
    remove: 'Remove {{names}}',
    move: 'Move {{names}}',
    moveLeft: 'Move {{names}} left',
    moveRight: 'Move {{names}} right',
  },
  buckets: {
    name: 'Backup priorities',
    item: '{{name}}: {{bucket}}',
    fixedItem: '{{name}}: {{bucket}}, cannot be moved',
    move: 'Move {{name}} to {{bucket}}',
  },
  draggableList: {
    handle: 'Move {{name}}, place {{place}} of {{total}}',
    moveUp: 'Move up',
    moveDown: 'Move down',
  },
} as const;
