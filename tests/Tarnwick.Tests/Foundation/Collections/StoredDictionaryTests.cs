/*
 * Tests dictionaries that are stored as JSON and may be read from incomplete or faulty text. The
 * first test compares the text read with the text written back and the logged error. The second
 * stores marks under their class tags, where every value is itself JSON inside a string. The last
 * adds marks to a list that accepts registered subclasses only.
 */
using Newtonsoft.Json;
using Tarnwick.Tests.Codec;

namespace Tarnwick.Tests.Foundation.Collections;

public class StoredDictionaryTests
{
    /// <summary>
    /// In the second case keys is a number and not a list, so the object is read as plain entries.
    /// Keys without values give an empty dictionary silently, while lists of different length are
    /// logged as well.
    /// </summary>
    [Theory]
    [InlineData("""{"keys":["a","b"],"values":[1,2]}""", """{"keys":["a","b"],"values":[1,2]}""", "")]
    [InlineData("""{"a":1,"keys":2}""", """{"keys":["a","keys"],"values":[1,2]}""", "")]
    [InlineData("""{"keys":["a"]}""", """{"keys":[],"values":[]}""", "")]
    [InlineData("""{"keys":["a","b"],"values":[1]}""", """{"keys":[],"values":[]}""", "there are 2 keys (String) and 1 values (Int32)")]
    public void Both_forms_are_read_and_lists_are_written(string read, string written, string error)
    {
        using var log = new LogBook();
        Assert.Equal(written, JsonConvert.SerializeObject(JsonConvert.DeserializeObject<SerializableDictionary<string, int>>(read)));
        Assert.Equal(error, string.Concat(log.Errors).Split(" after")[0]);
    }

    [Fact]
    public void Tagged_entries_are_read_as_their_classes_and_a_faulty_one_does_not_affect_the_others()
    {
        using var log = new LogBook();
        var marks = new SerializableDictionaryForTaggedTypesEnum<Mark>();
        Assert.Same(marks.GetOrCreate<Soft>(), marks.GetOrCreate<Soft>());
        Assert.True(Read(JsonConvert.SerializeObject(marks)).TryGet<Soft>(out _));
        Assert.Empty(log.Errors);

        // The sharp entry is lost because its text is broken. The tag gone names no class, so its
        // entry is read as Sharp, the first one listed. Each of the two logs an error, and blur is
        // unaffected.
        var mended = Read("""{"keys":["sharp","gone","blur"],"values":["{oops","{}","{}"]}""");
        Assert.Equal([("gone", typeof(Sharp)), ("blur", typeof(Soft))], mended.Select(entry => (entry.Key, entry.Value.GetType())));
        Assert.Equal(2, log.Errors.Count());

        static SerializableDictionaryForTaggedTypesEnum<Mark> Read(string json) =>
            JsonConvert.DeserializeObject<SerializableDictionaryForTaggedTypesEnum<Mark>>(json)!;
    }

    /// <summary>
    /// Stranger derives from Mark through Sharp but is not listed itself, so the first call adds
    /// nothing and the Sharp is the single element.
    /// </summary>
    [Fact]
    public void Only_listed_subclasses_may_join_a_list() =>
        Assert.IsType<Sharp>(Assert.Single(TwGeneral.TryAdd(TwGeneral.TryAdd(new List<Mark>(), new Stranger()), new Sharp())));
}
