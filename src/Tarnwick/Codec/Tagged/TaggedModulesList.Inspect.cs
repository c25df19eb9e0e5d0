/*
 * Draws the modules that exist so far, without creating missing ones, as a list of fixed make-up.
 */
namespace Tarnwick.Codec.Tagged;

public partial class TaggedModulesList<T> : ITAVI
{
    private readonly tavi.CollectionInspectorMeta _modulesMeta =
        new("Modules", allowDeleting: false, allowReordering: false, showAddButton: false, showEditListButton: false);

    public virtual void Inspect() => _modulesMeta.Edit_List(modules).Nl();
}
