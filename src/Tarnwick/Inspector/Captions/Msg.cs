/*
 * Lists the keys of the toolkit's texts: a member's number is its index in the translation table,
 * and its name is shown if no text is found.
 */
namespace Tarnwick.Inspector.Captions;

/// <summary>The texts that the toolkit itself shows.</summary>
public enum Msg
{
    Texture,
    RenderTarget,
    EditDelayed_HitEnter,
    InspectElement,
    HighlightElement,
    RemoveFromCollection,
    AddNewCollectionElement,
    AddEmptyCollectionElement,
    ReturnToCollection,
    MakeElementNull,
    NameNewBeforeInstancing_1p,
    New,
    ToolTip,
    ClickYesToConfirm,
    Yes,
    No,
    /// <summary>
    /// Has no built-in English text, so it appears as "Exit".
    /// </summary>
    Exit,
    AreYouSure,
    ClickToInspect,
    FinishMovingCollectionElements,
    MoveCollectionElements,
    TryDuplicateSelected,
    TryCopyReferences,
    Init,
    List,
    Collection,
    Array,
    Dictionary,
}
