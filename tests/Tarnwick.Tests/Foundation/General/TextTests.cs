/*
 * Pins down how TwGeneral and tavi turn values, objects and code names into text for people, and
 * how texts are shortened, compared and searched. Most tests hold a table of inputs and expected
 * texts and compare both columns in order. The small private types at the top stand in for objects
 * with a good name, several competing names or a name that throws. Tests that expect errors open a
 * LogBook first and then count what was logged.
 */
namespace Tarnwick.Tests.Foundation.General;

public class TextTests
{
    /// <summary>
    /// The two words in the member name show that enum values are split into words too, as in "Red
    /// flag".
    /// </summary>
    private enum Mood
    {
        RedFlag,
    }

    private sealed class Lamp : Component;

    /// <summary>
    /// Offers several sources of a name at once, so a test can see which one wins. The read-only
    /// name comes first, then the editable name, then ToString; an empty or null text passes the
    /// choice on to the next source.
    /// </summary>
    private sealed class Person(string? shown, string? name) : IGotReadOnlyName, IGotName, IGotCount
    {
        public string? NameForInspector { get; set; } = name;

        public string? GetReadOnlyName() => shown;

        public int GetCount() => 4;

        /// <summary>
        /// Reached only when both names are missing. The part after the last dot is split into
        /// words and the count is added, which gives "Sword item [4]".
        /// </summary>
        public override string ToString() => "Game.Items.SwordItem";
    }

    private sealed class Broken : IGotReadOnlyName
    {
        public string GetReadOnlyName() => throw new InvalidOperationException("no name");
    }

    /// <summary>
    /// A format that can't be filled returns a marked text instead of throwing. Surplus arguments
    /// are ignored, as "b" is in the second case. With text arguments the marked text repeats them
    /// after the format; with two objects it holds the format alone.
    /// </summary>
    [Fact]
    public void A_format_never_fails()
    {
        Assert.Equal("a of b", TwGeneral.F("{0} of {1}", "a", "b"));
        Assert.Equal("a", TwGeneral.F("{0}", "a", "b"));
        Assert.Equal("a{", TwGeneral.F("{0}{{", "a"));
        Assert.Equal("", TwGeneral.F("{0}", (string?)null));
        Assert.Equal("!Bad format: {1} a", TwGeneral.F("{1}", "a"));
        Assert.Equal("!Bad format: {0} {1} a", TwGeneral.F("{0} {1}", "a"));
        Assert.Equal("!Bad format:  x", TwGeneral.F(null, "x"));
        Assert.Equal("!Bad format: {2} 1 2", TwGeneral.F("{2}", "1", "2"));
        Assert.Equal("!Bad format: {0", TwGeneral.F("{0", 1, 2));
        // With two objects, a name that throws spoils the whole text. With four arguments, as in
        // the next test, only the failing one is replaced by ERR.
        Assert.Equal("!Bad format: {0}", TwGeneral.F("{0}", new Broken(), 2));
        Assert.Equal("1 Red flag x", TwGeneral.F("{0} {1} {2}", 1, Mood.RedFlag, "x"));
        Assert.Equal("NULL Type", TwGeneral.F("{0}", (Type?)null));
        Assert.Equal("!Bad format: {1} System.Int32", TwGeneral.F("{1}", typeof(int)));
    }

    [Fact]
    public void An_object_whose_name_fails_is_logged_and_shown_as_ERR()
    {
        using var log = new LogBook();
        Assert.Equal("ERR!", TwGeneral.F("{0}!", () => throw new InvalidOperationException()));
        Assert.Equal("1 ERR 3 4", TwGeneral.F("{0} {1} {2} {3}", 1, new Broken(), 3, 4));
        // One entry comes from the throwing delegate and one from Broken, so a failure is hidden
        // from the text but not from the log.
        Assert.Equal(2, log.Errors.Count());
    }

    [Fact]
    public void Everything_has_a_name_for_developers()
    {
        using var world = new World();
        var lamp = new SceneObject("Hall").Add<Lamp>();
        var gone = new SceneObject("Gone").Add<Lamp>();
        // Destroyed before it is named, because a destroyed component is still a C# reference that
        // is not null and needs its own case.
        gone.Object.Destroy();

        (object? Thing, string Name)[] cases =
        [
            (null, "NULL (Object)"),
            ("", ""),
            (true, "True"),
            (42, "42"),
            (Mood.RedFlag, "Red flag"),
            (new KeyValuePair<int, string>(3, "Three"), "(3: Three)"),
            (new KeyValuePair<int, string>(3, "Item 3"), "Item 3"),
            (new Person("two\nlines", "x"), "two"),
            (new Person("", "x"), "x"),
            (new Person(null, null), "Sword item [4]"),
            (lamp, "Lamp on Hall"),
            (lamp.Object, "Hall"),
        ];
        // A pair shows key and value, but only the value if that already contains the key: "Item
        // 3" stays alone, while "Three" becomes "(3: Three)". A name with several lines is cut to
        // its first one.
        Assert.Equal(cases.Select(c => c.Name), cases.Select(c => tavi.GetNameForInspector(c.Thing)));
        // The general method reports a destroyed component like a null one, with its type in
        // brackets; the second method says that it was destroyed.
        Assert.Equal("NULL (Lamp)", tavi.GetNameForInspector(gone));
        Assert.Equal("Destroyed UObj Lamp", tavi.GetNameForInspector_Uobj(gone));
    }

    /// <summary>
    /// An underscore inside a name becomes a space and the capital after it is kept, while a
    /// capital after a real space is lowered. A leading underscore stays. The rows with runs of
    /// capitals fix where such a run is split: "XYZ" gives "Xy z", but the UI in "MyUIPanel" falls
    /// into single letters. A digit gets no space before it.
    /// </summary>
    [Theory]
    [InlineData("helloWorld", "hello world")]
    [InlineData("HelloWorld", "Hello world")]
    [InlineData("PlayerPrefValue", "Player pref value")]
    [InlineData("Hello_World", "Hello World")]
    [InlineData("hello_world", "hello world")]
    [InlineData("Hello World", "Hello world")]
    [InlineData("Max_HP", "Max Hp")]
    [InlineData("ABc", "A bc")]
    [InlineData("XYZ", "Xy z")]
    [InlineData("MyUIPanel", "My u i panel")]
    [InlineData("_Private", "_ private")]
    [InlineData("Level2Boss", "Level2 boss")]
    [InlineData("A", "A")]
    [InlineData("   ", "")]
    public void Names_from_the_code_are_turned_into_words(string name, string words) =>
        Assert.Equal(words, TwGeneral.AddSpacesToSentence(name));

    /// <summary>
    /// AddSpacesInsteadOfCapitals treats each capital alone, so "XYZ" becomes "X y z", and its flag
    /// keeps the capitals. SimplifyTypeName keeps what follows the last dot or plus, whichever
    /// comes later; with nothing after it, as in "Gate.", the name stays whole.
    /// </summary>
    [Fact]
    public void Texts_are_shortened_and_spaced_as_expected()
    {
        (string Expected, string? Actual)[] cases =
        [
            ("Abc", TwGeneral.AddSpacesToSentence("ABc", false)),
            ("Screen blur", TwGeneral.AddSpacesInsteadOfCapitals("ScreenBlur")),
            ("Screen Blur", TwGeneral.AddSpacesInsteadOfCapitals("ScreenBlur", true)),
            ("X y z", TwGeneral.AddSpacesInsteadOfCapitals("XYZ")),
            ("Hello World", TwGeneral.AddSpacesInsteadOfCapitals("Hello World")),
            ("Max_ h p", TwGeneral.AddSpacesInsteadOfCapitals("Max_HP")),
            ("max hp value", TwGeneral.KeyToReadablaString("_max.hp_value")),
            ("Frame", TwGeneral.SimplifyTypeName("Tarnwick.Utils.Gate+Frame")),
            ("C", TwGeneral.SimplifyTypeName("A+B.C")),
            ("C", TwGeneral.SimplifyTypeName("A.B+C")),
            ("Gate.", TwGeneral.SimplifyTypeName("Gate.")),
            ("TYPE IS EMPTY STRING", TwGeneral.SimplifyTypeName("")),
            ("TYPE IS A NULL STRING", TwGeneral.SimplifyTypeName(null)),
            ("a/b/", TwGeneral.SimplifyDirectory("a/b/")),
            ("b", TwGeneral.SimplifyDirectory("a/b")),
            ("abc…", TwGeneral.ToElipsisString("abcdef", 3)),
            ("abcde", TwGeneral.ToElipsisString("abcde", 3)),
            ("null", TwGeneral.ToElipsisString(null, 3)),
            ("twelve letters", TwGeneral.ToElipsisString("twelve letters\nand more", 99)),
            ("ten\nlines", TwGeneral.ToElipsisString("ten\nlines", 99)),
            ("List`1", TwGeneral.ToTaviStringType(typeof(List<int>))),
            ("one", TwGeneral.FirstLine("one\r\ntwo")),
        ];
        // ToElipsisString allows a little more than its limit: with a limit of 3, five letters
        // stay whole and six are cut to three plus the ellipsis. It also stops at a line break,
        // but not after a first line as short as "ten".
        Assert.Equal(cases.Select(c => c.Expected), cases.Select(c => c.Actual));
        // An empty text has no first line, so the result is null and not an empty text; callers
        // have to expect that.
        Assert.Null(TwGeneral.FirstLine(""));
        Assert.Null(TwGeneral.KeyToReadablaString(null));
    }

    /// <summary>
    /// Counts single letters inserted, removed or replaced. From "flaw" to "lawn" the f goes and an
    /// n is added, which makes 2. A null text gives 999, so that it looks far away from everything
    /// short.
    /// </summary>
    [Theory]
    [InlineData("flaw", "lawn", 2)]
    [InlineData("", "abc", 3)]
    [InlineData("same", "same", 0)]
    [InlineData("kitten", "sitting", 3)]
    [InlineData(null, "abc", 999)]
    public void The_distance_of_two_texts_is_the_number_of_edits(string? s, string? t, int distance) =>
        Assert.Equal(distance, TwGeneral.LevenshteinDistance(s, t));

    [Fact]
    public void The_first_of_the_closest_texts_wins()
    {
        // "cut" and "cap" are both one edit away from "cat", so the lower index wins. A list with
        // nothing but null has no candidate and gives -1.
        Assert.Equal(1, TwGeneral.FindMostSimilarFrom("cat", ["dog", "cut", "cap"]));
        Assert.Equal(-1, TwGeneral.FindMostSimilarFrom("cat", [null]));
    }

    /// <summary>
    /// The first argument is used as a regular expression that ignores case. The bad pattern "(" is
    /// tried on two different texts but logged once, so the log doesn't fill up while someone is
    /// still typing a search.
    /// </summary>
    [Fact]
    public void An_invalid_or_endless_pattern_matches_nothing_and_is_logged_once()
    {
        using var world = new World();
        using var log = new LogBook();
        Assert.True(TwGeneral.IsSubstringOf("OW", "Low"));
        Assert.False(TwGeneral.IsSubstringOf("(", "Low ("));
        Assert.False(TwGeneral.IsSubstringOf("(", "High ("));
        Assert.Single(log.Errors);
        // Nested repetition makes the number of ways to split 30 letters explode once the "!"
        // prevents a match. The search is given up, which counts as no match and adds the second
        // log entry.
        Assert.False(TwGeneral.IsSubstringOf("(a+)+$", new string('a', 30) + "!"));
        Assert.Equal(2, log.Errors.Count());
    }

    [Fact]
    public void Large_numbers_have_short_names()
    {
        (LargeNumber Number, string Short)[] cases =
        [
            (0, "??"), (LargeNumber.Thousand, "K"), (LargeNumber.Novemdecillion, "N"), (LargeNumber.Vigintillion, "v"),
            (LargeNumber.Novemtrigintillion, "NT"), ((LargeNumber)41, "??"), (LargeNumber.Googol, "Go"), (LargeNumber.Centillion, "Ce"),
        ];
        // Numbers without an abbreviation, here 0 and 41, give "??". Upper and lower case matter,
        // since "N" and "v" are exact.
        Assert.Equal(cases.Select(c => c.Short), cases.Select(c => TwGeneral.GetAbbreviation(c.Number)));
        // Halves go to the even neighbour: 2.5 becomes 2 and 1.25 becomes 1.2. Both are exact as
        // float, so no rounding error decides the result.
        Assert.Equal((2f, 1.2f), (TwGeneral.RoundTo(2.5f, 0), TwGeneral.RoundTo(1.25f, 1)));
    }

    [Fact]
    public void Default_values_are_recognised()
    {
        // Values are judged by content, so false counts as default, and Color.Clear stops counting
        // once its alpha is 1. An object that exists is not a default.
        Assert.True(TwGeneral.IsDefaultOrNull(false));
        Assert.True(TwGeneral.IsDefaultOrNull(Color.Clear));
        Assert.False(TwGeneral.IsDefaultOrNull(Color.Clear.WithAlpha(1)));
        Assert.False(TwGeneral.IsDefaultOrNull(new object()));
    }
}
