/*
 * Draws fields that open, replace or clear a reference, and fields that rename an object.
 * Edit_Enter_Inspect shows an existing object as a row or page with a clear button, and passes a
 * missing one to OfferMissing, which offers a list or falls back to the plain Edit field. The two
 * versions differ in where they keep the open entry: in Context or in an index owned by the
 * caller. Names are edited through IGotName if the object has it, otherwise through the name of
 * the picture, material or scene object that EngineName finds.
 */
using System.Linq.Expressions;
using Tovlin.Engine.Audio;

namespace Tarnwick.Inspector;

// Draws fields for scene objects, components, pictures and materials. Choosing one requires an authoring tool. In the game, these fields
// show at most a text and never report a change.
public static partial class tavi
{
    public static ChangesToken Edit_Enter_Inspect<T>(
        this TextLabel label, ref T? obj, List<T>? selectFrom = null, bool showLabelIfEntered = true)
        where T : class
    {
        // The using declaration releases the place on every return, including the early ones
        // below.
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        // A missing object has no page to stay in, so the entry is left before a replacement is
        // offered.
        if (IsNullOrDestroyed_Obj(obj))
        {
            Context.Leave();
            return OfferMissing(label, ref obj, selectFrom);
        }

        var page = TwEngine.TryGetInterfaceFrom<ITAVI>(obj);
        // An object's own row takes precedence over its page. The page may be null; then the entry
        // can't be opened, and only the label and the highlight button remain.
        if (obj is ITAVI_ListInspect row)
            Context.Internal_Enter_Inspect_AsList(row, label.label);
        else if (Context.Internal_isConditionally_Entered(label, page is not null, showLabelIfEntered))
            page.Nested_Inspect();
        else
            ClickHighlight(obj);
        // The clear button is drawn only while the entry is closed, because && skips the click
        // test otherwise. Clearing sets the caller's reference to null and doesn't destroy the
        // object.
        if (!Context.IsEnteredCurrent && ClearClick(label, obj.GetHashCode()))
            obj = null;
        return changes;
    }

    /// <summary>
    /// Works like the version above, but the caller keeps the open entry: entered holds its index,
    /// or -1 if none is open, and thisOne is the index of this field. Fields that share entered
    /// need different indexes.
    /// </summary>
    public static ChangesToken Edit_Enter_Inspect<T>(
        this TextLabel label, ref T? obj, ref int entered, int thisOne, List<T>? selectFrom = null, bool showLabelIfEntered = true)
        where T : class
    {
        if (!EnterInternal.OptionsDrawn(ref entered, thisOne))
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        if (IsNullOrDestroyed_Obj(obj))
        {
            // Otherwise, the page of a destroyed object couldn't be left.
            entered = -1;
            return OfferMissing(label, ref obj, selectFrom);
        }

        var page = TwEngine.TryGetInterfaceFrom<ITAVI>(obj);
        if (obj is ITAVI_ListInspect row)
            row.Enter_Inspect_AsList(ref entered, thisOne, label.label);
        else if (EnterInternal.IsConditionally_Entered(label, page is not null, ref entered, thisOne, showLabelIfEntered).Nl_ifEntered())
            page.Nested_Inspect();
        else
            ClickHighlight(obj);
        // Tests for -1 and not for another index than thisOne, so the button appears only while no
        // entry at all is open.
        if (entered == -1 && ClearClick(label, thisOne))
            obj = null;
        return changes;
    }

    /// <summary>
    /// A missing object gets a field, an existing one its page. The page receives a copy of the
    /// reference, so it can edit the object but can't replace it in obj.
    /// </summary>
    public static ChangesToken Edit_Inspect<T>(this TextLabel label, ref T? obj, bool showLabelIfEntered = true)
        where T : class => IsNullOrDestroyed_Obj(obj) ? label.Edit(ref obj, allowSceneObjects: false) : Try_Nested_Inspect(obj);

    /// <summary>Offers to find a missing component on an object or below it, or to add one.</summary>
    public static ChangesToken Edit_IfNull<T>(ref T? component, SceneObject parent)
        where T : Component
    {
        // An existing component needs no buttons. A destroyed one counts as missing and can be
        // replaced.
        if (component.Exists())
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        // The object's own component is preferred, and those below it are searched only if it has
        // none.
        if (Icon.Refresh.Click("Get Component()"))
            component = parent.Get<T>() ?? parent.GetInChildren<T>();
        if (Icon.Add.Click("Add Component"))
            component = (T)parent.Add(typeof(T));
        return changes;
    }

    /// <summary>
    /// The label is written before the buttons, and only if they are needed, so an existing
    /// component leaves no trace on the page.
    /// </summary>
    public static ChangesToken Edit_IfNull<T>(this TextLabel label, ref T? component, SceneObject parent)
        where T : Component => component.Exists() ? ChangesToken.False : label.Write().Then(Edit_IfNull(ref component, parent));

    public static ChangesToken Edit<T>(this TextLabel label, ref T? field, bool allowSceneObjects = true)
        where T : class
    {
        // A texture named leaf under the label Icon gives "Icon [leaf]", and a missing one gives
        // "Icon [NULL]". The tooltip is more exact, as it tells a null reference from a destroyed
        // object.
        var name = IsNullOrDestroyed_Obj(field) ? "NULL" : EngineName(field) ?? GetNameForInspector(field);
        TwGeneral.F("{0} [{1}]", label.label, name).TaviLabel(GetNameForInspector_Uobj(field)).Write();
        return ChangesToken.False;
    }

    /// <summary>
    /// Draws nothing and leaves the field as it is. The same holds for the overloads below that
    /// take a width, a source or a type.
    /// </summary>
    public static ChangesToken Edit<T>(ref T? field, bool allowSceneObjects = true)
        where T : class => ChangesToken.False;

    public static ChangesToken Edit<T>(ref T? field, int width, bool allowSceneObjects = true)
        where T : class => ChangesToken.False;

    public static ChangesToken Edit<T>(ref T? field, EngineObjectSource source)
        where T : class, IMortal => ChangesToken.False;

    /// <summary>
    /// The rows of object lists call this with the element type. As the result is False, they don't
    /// write the element back to the list.
    /// </summary>
    public static ChangesToken Edit(ref object? field, Type type, bool allowSceneObjects = true) => ChangesToken.False;

    public static ChangesToken Edit(ref object? field, Type type, int width, bool allowSceneObjects = true) => ChangesToken.False;

    /// <summary>
    /// The expression is neither compiled nor evaluated, so the member isn't read. The other
    /// overloads ignore it as well.
    /// </summary>
    public static ChangesToken Edit_Property<T>(Expression<Func<T>> member, object? obj, int width = -1, bool includeChildren = true) =>
        ChangesToken.False;

    public static ChangesToken Edit_Property<T>(
        Expression<Func<T>> member, string path, object? obj, int width = -1, bool includeChildren = true) => ChangesToken.False;

    public static ChangesToken Edit_Property<T>(
        this TextLabel label, Expression<Func<T>> member, object? obj, int width = -1, bool includeChildren = true) => ChangesToken.False;

    public static ChangesToken Edit_Property<T>(
        this TextLabel label, Expression<Func<T>> member, string path, object? obj, int width = -1, bool includeChildren = true) =>
        ChangesToken.False;

    public static void Write(IMortal? field)
    {
    }

    public static void Write(this TextLabel label, IMortal? field) => label.Write();

    public static ChangesToken Edit(this TextLabel label, ref Curve? curve) => label.Write().Then(ChangesToken.False);

    /// <summary>
    /// The inner call picks the overload for SoundClip, not the generic one, so a play button
    /// follows the label.
    /// </summary>
    public static ChangesToken Edit(this TextLabel label, ref SoundClip? field) => label.Write().Then(Edit(ref field));

    public static ChangesToken Edit(ref SoundClip? clip)
    {
        clip.PlayButton();
        // The button can't replace the clip, so there is no change to report.
        return ChangesToken.False;
    }

    public static ChangesToken Edit(ref SoundClip? clip, int width) => Edit(ref clip);

    public static ChangesToken EditLayerMask(this TextLabel label, ref string tag) => label.Write().Then(ChangesToken.False);

    public static ChangesToken EditLayerMask(this TextLabel label, ref int val) => label.ApproxWidth().Write().Then(ChangesToken.False);

    public static ChangesToken EditLayerMask(ref int val) => ChangesToken.False;

    public static ChangesToken editTag(ref string tag) => ChangesToken.False;

    public static ChangesToken Edit_Scene(ref string path, int width = -1) => ChangesToken.False;

    public static ChangesToken edit_Listener(object? sourceEvent, Action? action, object? target, bool showAll = true) =>
        ChangesToken.False;

    /// <summary>Draws a field for the object's own name.</summary>
    public static ChangesToken inspect_Name(this IGotName obj, bool delayedEdit = true)
    {
        var name = obj.NameForInspector;
        // An IMortal uses EditDelayed even if delayedEdit is false. Other objects follow the
        // parameter.
        var isOfEngine = obj is IMortal;
        // Must come before the field, as it names the next one. The index is part of the name to
        // tell apart objects with equal names.
        if (!isOfEngine)
            NameNextForFocus($"{InspectedIndex}{GetNameForInspector(obj)}");
        var changed = isOfEngine || delayedEdit ? EditDelayed(ref name) : Edit(ref name);
        // The setter runs only after a change, not on every drawing of the page.
        if (changed)
            obj.NameForInspector = name;
        return changed;
    }

    public static ChangesToken Try_NameInspect(object? obj) => Try_NameInspect(obj, out _, delayedEdit: true);

    /// <summary>Draws a field for the name of any object that has one. For a component, this is the name of its scene object.</summary>
    public static ChangesToken Try_NameInspect(object? obj, out bool couldInspect, bool delayedEdit = false)
    {
        couldInspect = true;
        // A name that the object defines for itself takes precedence over the engine's name.
        if (obj is IGotName named)
            return named.inspect_Name(delayedEdit);
        var name = EngineName(obj);
        // Tells whether there is a name to edit, not whether it was edited. Without a name, no
        // field is drawn.
        couldInspect = name is not null;
        if (!couldInspect || !EditDelayed(ref name))
            return ChangesToken.False;
        (obj as Texture)?.Name = name;
        (obj as Sprite)?.Name = name;
        (obj as Material)?.Name = name;
        // Reached only after a real edit, for all kinds of objects. A component has no case above
        // and gets its new name here, through its scene object.
        TwEngine.RenameAsset(TwEngine.TryGetSceneObjectFromObj(obj), name);
        return ChangesToken.True;
    }

    /// <summary>
    /// Returns null if the object has no such name. Callers rely on this to choose another text or
    /// to draw no field.
    /// </summary>
    private static string? EngineName(object? obj) => obj switch
    {
        Texture texture => texture.Name,
        Sprite sprite => sprite.Name,
        Material material => material.Name,
        _ => TwEngine.TryGetSceneObjectFromObj(obj)?.Name,
    };

    /// <summary>
    /// An empty list is treated like no list, because it would offer nothing to choose.
    /// </summary>
    private static ChangesToken OfferMissing<T>(TextLabel label, ref T? obj, List<T>? selectFrom)
        where T : class => selectFrom is { Count: > 0 } ? label.Select_or_edit(ref obj, selectFrom) : label.Edit(ref obj, false);

    /// <summary>
    /// The text before the question identifies the confirmation, such as "Del Icon3" for label Icon
    /// and number 3. The number keeps fields with equal labels apart.
    /// </summary>
    private static ChangesToken ClearClick(TextLabel label, int number) =>
        Icon.Clear.ClickConfirm($"Del {label.label}{number}", Msg.MakeElementNull.GetText());
}
