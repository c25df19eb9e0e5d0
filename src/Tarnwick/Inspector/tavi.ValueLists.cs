/*
 * Draws lists of values with a field in each row and a way to add elements. The Edit_List
 * overloads choose a drawing function and an action for adding, and DrawValues runs both, writing
 * back the rows that EditedBy reports as changed. Enum lists have their own loop with delete
 * buttons. The lambda functions at the end are the ready-made fields for common types.
 */
using System.Collections;

namespace Tarnwick.Inspector;

// Draws lists whose elements are edited in their rows. A function draws the field of an element and returns its new value.
public static partial class tavi
{
    public static ChangesToken Edit_List<T>(List<T>? list, Func<T, T> lambda, out T? added)
    {
        // A lambda can't capture an out parameter, so the new element goes through a local. It
        // stays at the default when nothing is added.
        T? made = default;
        var changed = DrawValues(list, lambda, values => collectionInspector.TryShowListAddNewOption(values, ref made));
        added = made;
        return changed;
    }

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list, Func<T, T> lambda) => label.Edit_List(list, lambda, out _);

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list, Func<T, T> lambda, out T? added)
    {
        // Held until the method returns, so the rows and the add button are drawn before the
        // header is disposed.
        using var header = collectionInspector.Write_Search_ListLabel(label, list);
        return Edit_List(list, lambda, out added);
    }

    public static ChangesToken Edit_List(this TextLabel label, List<int>? list) => label.Edit_List(list, lambda_int);

    public static ChangesToken Edit_List(this TextLabel label, List<Color>? list) => label.Edit_List(list, lambda_Color);

    public static ChangesToken Edit_List(this TextLabel label, List<Color32>? list) => label.Edit_List(list, lambda_Color);

    public static ChangesToken Edit_List(this TextLabel label, List<string>? list) => label.Edit_List(list, lambda_string);

    public static ChangesToken Edit_List(this TextLabel name, List<string>? list, Func<string, string> lambda)
    {
        using var header = collectionInspector.Write_Search_ListLabel(name, list);
        return Edit_List(list, lambda);
    }

    public static ChangesToken Edit_List(List<string>? list, Func<string, string> lambda) => DrawValues(list, lambda, static texts =>
    {
        if (!Icon.Add.ClickUnFocus())
            return;
        texts.Add("");
        collectionInspector.SkrollToBottom(texts);
    });

    public static ChangesToken Edit_List_UObj<T>(List<T>? list, Func<T, T> lambda)
        where T : class?, IMortal? => DrawValues(list, lambda, static objects => collectionInspector.ListAddEmptyClick(objects));

    public static ChangesToken Edit_List_Enum<T>(this TextLabel label, List<T> list, T defaultValue = default)
        where T : struct, Enum
    {
        (label with { style = Styles.ListLabel }).Nl();
        return Edit_List_Enum(list, defaultValue);
    }

    /// <summary>
    /// Unlike the other lists, this one must not be null.
    /// </summary>
    public static ChangesToken Edit_List_Enum<T>(List<T> list, T defaultValue = default)
        where T : struct, Enum
    {
        // The deletion waits until the loop is over, so the indexes stay right while the rows are
        // drawn; -1 means none.
        var (changes, toDelete) = (ChangeTrackStart(), -1);
        for (var i = 0; i < list.Count; i++)
        {
            if (Icon.Delete.Click())
                toDelete = i;
            var member = list[i];
            if (Edit_Enum(ref member).Nl())
                list[i] = member;
        }

        if (toDelete != -1)
            list.RemoveAt(toDelete);
        // The new element repeats the last one. Only an empty list gets defaultValue.
        if (TwGeneral.F("Add {0}", typeof(T)).TaviLabel().Click())
            list.Add(list.LastOrDefault(defaultValue));
        return changes;
    }

    public static object? TryGetObj(IList? list, int index) => list is not null && index >= 0 && index < list.Count ? list[index] : null;

    private static int lambda_int(int val) => Edit(ref val).Then(val);

    private static string lambda_string(string val) => Edit(ref val).Then(val);

    private static Color lambda_Color(Color val) => Edit(ref val).Then(val);

    private static Color32 lambda_Color(Color32 val) => Edit(ref val).Then(val);

    /// <summary>
    /// Takes the label from the role at the index of the current row. If there are no roles or
    /// fewer than rows, the field is drawn without a label.
    /// </summary>
    private static string lambda_string_role(string val) => TryGetObj(Own.listElementsRoles, InspectedIndex) is { } role
        ? GetNameForInspector(role).TaviLabel(90).Edit(ref val).Then(val)
        : lambda_string(val);

    /// <summary>
    /// Ignores the token and returns the value. In Edit(ref val).Then(val) the field runs first and
    /// val is read afterwards, so the edited value is passed on.
    /// </summary>
    private static T Then<T>(this ChangesToken field, T value) => value;

    /// <summary>
    /// Whether the function has changed the value. This uses the flag of the controls, because the toolkit's own flag stays set for all
    /// rows after a change.
    /// </summary>
    private static bool EditedBy<T>(Func<T, T> lambda, ref T value)
    {
        var wasChanged = Gui.Changed;
        value = lambda(value);
        // Only a flag that rises during this call counts. If an earlier row has set it, the rows
        // after it aren't taken for changed.
        return Gui.Changed && !wasChanged;
    }

    private static ChangesToken DrawValues<T>(List<T>? list, Func<T, T> lambda, Action<List<T>> offerAdding)
    {
        var changes = ChangeTrackStart();
        if (collectionInspector.CollectionIsNull(list))
            return changes;
        // In edit mode neither the value fields nor the option to add are drawn.
        if (!IsInEditMode(list))
        {
            // Adding comes before the loop starts, since a List throws if it grows while it is
            // enumerated.
            offerAdding(list);
            foreach (var element in collectionInspector.InspectionIndexes(list))
            {
                // The loop variable can't be passed by ref, so the element is copied. The index is
                // read before the field is drawn, so the value goes back to its own row.
                var (index, value) = (InspectedIndex, element);
                // The drawing function may have shortened the list, in which case the value has no
                // place any more.
                if (EditedBy(lambda, ref value) && index < list.Count)
                {
                    list[index] = value;
                    changes.Feed(true);
                }

                Nl();
            }
        }

        Nl();
        return changes;
    }

    internal sealed partial class State
    {
        /// <summary>The labels for the values of the dictionary that is being drawn.</summary>
        public IList? listElementsRoles;
    }
}
