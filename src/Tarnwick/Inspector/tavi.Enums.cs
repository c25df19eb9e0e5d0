/*
 * Turns enum members into pairs of value and text, lets the user pick one and writes the pick to
 * the caller's ref variable. Overloads with a label write it first and then call those without
 * one, which lead to the EditEnum_Internal methods. These take their entries from the type's
 * members, from a given list of numbers, or from the names of objects that a nameGetter returns.
 * For flags, SelectFlags only shows a notice and leaves the value as it was.
 */
namespace Tarnwick.Inspector;

// Draws drop-down lists for enums. The values of the enum must be of type int.
public static partial class tavi
{
    public static ChangesToken Edit_Enum<T>(ref T eval, int width = -1)
        where T : struct, Enum
    {
        try
        {
            // Unboxing to int works only if the enum is based on int. One based on byte throws
            // InvalidCastException, which ends in the warning below.
            var number = (int)(object)eval;
            return Edit_Enum<T>(ref number, width) ? Pick(ref eval, TwGeneral.ToEnum<T>(number)) : ChangesToken.False;
        }
        catch (InvalidCastException e)
        {
            TwGeneral.F("Can't convert {0} to Enum", typeof(T)).TaviLabel().WriteWarning();
            "Log to Console".TaviLabel().Click(() => Log.Exception(e));
            return ChangesToken.False;
        }
    }

    public static ChangesToken Edit_Enum<T>(this TextLabel text, ref T eval)
        where T : struct, Enum => text.Write().Then(Edit_Enum(ref eval));

    public static ChangesToken Edit_Enum<T>(this TextLabel label, ref T current, int valueWidth)
        where T : struct, Enum => label.Write(FieldLabelShare).Then(Edit_Enum(ref current, valueWidth));

    public static ChangesToken Edit_Enum<T>(ref int current, int width = -1)
        where T : struct, Enum => EditEnum_Internal(ref current, typeof(T), width);

    public static ChangesToken Edit_Enum<T>(this TextLabel label, ref int current, int valueWidth = -1)
        where T : struct, Enum => label.Write(FieldLabelShare).Then(Edit_Enum<T>(ref current, valueWidth));

    /// <param name="nameGetter">Returns the object whose name is shown for a member.</param>
    public static ChangesToken Edit_Enum<T>(ref T current, Func<T, object?>? nameGetter, int width = -1)
        where T : struct, Enum => EditEnum_Internal(ref current, typeof(T), nameGetter, width);

    public static ChangesToken Edit_Enum<T>(this TextLabel label, ref T current, Func<T, object?>? nameGetter, int valueWidth = -1)
        where T : struct, Enum => label.Write(FieldLabelShare).Then(Edit_Enum(ref current, nameGetter, valueWidth));

    public static ChangesToken Edit_Enum<T>(this TextLabel label, ref int current, List<int> options)
        where T : struct, Enum => label.Write(FieldLabelShare).Then(EditEnum_Internal<T>(ref current, options));

    public static ChangesToken Edit_EnumFlags<T>(ref T eval, int width = -1)
        where T : struct, Enum
    {
        var number = (int)(object)eval;
        return Edit_EnumFlags(ref number, typeof(T), width) ? Pick(ref eval, TwGeneral.ToEnum<T>(number)) : ChangesToken.False;
    }

    public static ChangesToken Edit_EnumFlags<T>(this TextLabel text, ref T eval)
        where T : struct, Enum => text.Write().Then(Edit_EnumFlags(ref eval));

    /// <summary>
    /// Only members with a single bit count as flags. Of the values 0, 1, 2, 3 and 4, the names of
    /// 1, 2 and 4 remain, because 0 and combinations such as 3 aren't powers of two.
    /// </summary>
    public static ChangesToken Edit_EnumFlags(ref int current, Type type, int width = -1) =>
        SelectFlags(ref current, [.. MembersOf(type).Where(member => int.IsPow2(member.Value)).Select(member => member.Name)], width);

    public static ChangesToken SelectFlags(ref int no, string[] from, int width = -1) =>
        "Flags Only in Editor for now".TaviLabel().Write().Then(ChangesToken.False);

    internal static ChangesToken EditEnum_Internal(ref int current, Type type, int width = -1, bool showIndex = false)
    {
        return Choose(ref current, MembersOf(type).Select(member => (member.Value, Entry(member.Value, member.Name))), namesStray: false);

        string Entry(int value, string name)
        {
            var spaced = TwGeneral.AddSpacesToSentence(name);
            // With showIndex, a member of value 3 named Red becomes "3:Red". A name that already
            // contains "3" gets no prefix.
            return showIndex && !spaced.Contains(NumberText(value)) ? TwGeneral.F("{0}:", value) + spaced : spaced;
        }
    }

    internal static ChangesToken EditEnum_Internal(ref int current, Type type, List<int> options, int width = -1)
    {
        CheckLine();
        // A number without a member has no name, so 7 would be listed as just "7:".
        var entries = options.ConvertAll(value => TwGeneral.F("{0}:", value) + Enum.GetName(type, value));
        // For the options 5, 7, 7 and a current value of 7 the position is 2, the last match. A
        // value that isn't listed gives -1, so options[position] may only be read after a pick.
        var position = options.LastIndexOf(current);
        var picked = width == -1 ? Select(ref position, entries) : Select_Index(ref position, entries, width);
        return picked ? Pick(ref current, options[position]) : ChangesToken.False;
    }

    internal static ChangesToken EditEnum_Internal<T>(ref int eval, List<int> options, int width = -1)
        where T : struct, Enum => EditEnum_Internal(ref eval, typeof(T), options, width);

    internal static ChangesToken EditEnum_Internal<T>(
        ref T value, Type type, Func<T, object?>? nameGetter, int width = -1, bool showIndex = false)
        where T : struct, Enum
    {
        return Choose(ref value, Enum.GetValues(type).Cast<T>().Select(member => (member, Entry(member))), namesStray: false);

        string Entry(T member)
        {
            // Names are fetched one by one, so a getter that throws spoils just its own entry: Red
            // is then shown as "!Errr! Red". The exception that leaves the GUI must pass through,
            // hence the filter.
            try
            {
                return nameGetter is null ? Failed(member) : GetNameForInspector(nameGetter(member));
            }
            catch (Exception e) when (!IsExitGUIException(e))
            {
                return Failed(member);
            }
        }

        static string Failed(T member) => $"!Errr! {member}";
    }

    /// <summary>
    /// Both arrays are sorted by value in the same way, so Zip joins each value with its own name.
    /// Two names for one value give two entries.
    /// </summary>
    private static IEnumerable<(int Value, string Name)> MembersOf(Type type) =>
        ((int[])Enum.GetValuesAsUnderlyingType(type)).Zip(Enum.GetNames(type));
}
