/*
 * Checks values that outlive the running game: objects stored with their class, sets and times
 * turned into JSON, overridable defaults, and files in the player's folder. Most tests write a
 * value, read it back through Newtonsoft.Json or TwFile, and compare the copy. The Pet classes
 * supply a small hierarchy with names and numbers for the tests on class names, unique naming and
 * files. A LogBook shows that the good paths stay silent and that a failure leaves its message.
 */
using Newtonsoft.Json;

namespace Tarnwick.Tests.Foundation.Holders;

public class StoredValueTests
{
    /// <summary>
    /// The common base of the stored objects. Its name and index are what AddWithUniqueNameAndIndex
    /// compares and changes, and being abstract it can't be created itself.
    /// </summary>
    public abstract class Pet : IGotName, IGotIndex
    {
        public string? NameForInspector { get; set; } = "";

        public int IndexForInspector { get; set; }
    }

    public sealed class Dog : Pet
    {
        /// <summary>
        /// Not 0, so that a test can tell a value missing from the JSON from one that was read.
        /// </summary>
        public int Legs { get; set; } = 4;

        public int Fleas { get; set; }
    }

    public sealed class Fish : Pet;

    /// <summary>
    /// Fixes the type argument, so that the JSON tests have a concrete class to create.
    /// </summary>
    private sealed class AnyPet : TypedInstance.JsonSerializable<Pet>;

    private static Dog Named(string name, int index = 0) => new() { NameForInspector = name, IndexForInspector = index };

    [Fact]
    public void An_asset_can_contain_an_object_of_any_subclass()
    {
        using var log = new LogBook();
        // Data is a JSON text inside a JSON text, which explains the doubled escapes. It mentions
        // only Fleas, so Legs keeps the 4 from its initialiser.
        var pet = JsonConvert.DeserializeObject<AnyPet>("{\"Type\": \"Dog\", \"Data\": \"{\\\"Fleas\\\": 3}\"}")!;
        Assert.Equal((4, 3), (((Dog)pet.Decoded!).Legs, ((Dog)pet.Decoded).Fleas));
        // Assigning another subclass also has to change the stored type name, or the copy would
        // come back as a Dog.
        pet.Decoded = new Fish { NameForInspector = "Wanda" };
        var copy = JsonConvert.DeserializeObject<AnyPet>(JsonConvert.SerializeObject(pet))!;
        Assert.Equal("Wanda", Assert.IsType<Fish>(copy.Decoded).NameForInspector);
        Assert.Empty(log.Errors);

        // Only subclasses of Pet are found by name. Any other class gives null and one log entry,
        // and nothing is created.
        var unknown = JsonConvert.DeserializeObject<AnyPet>("{\"Type\": \"System.Diagnostics.Process\"}")!;
        Assert.Null(unknown.Decoded);
        Assert.Equal(["Target Type System.Diagnostics.Process not found"], log.Errors);
    }

    [Fact]
    public void An_object_is_created_by_the_name_of_its_class()
    {
        var simple = new TypedInstance.Simple<Pet>();
        var dog = simple.GetInstance("Dog");
        // The same name returns the same object, so its state survives repeated calls. Another
        // name replaces it.
        Assert.Same(dog, simple.GetInstance("Dog"));
        Assert.IsType<Fish>(simple.GetInstance("Fish"));
        Assert.Null(simple.GetInstance("Unicorn"));
        // After an unknown name, even a good one gives null until Clear is called.
        Assert.Null(simple.GetInstance("Dog"));
        simple.Clear();
        Assert.NotNull(simple.GetInstance("Dog"));
    }

    [Fact]
    public void Added_elements_get_unique_names_and_numbers()
    {
        var pets = new List<Pet> { Named("Enemy", 0), Named("Enemy1", 4), Named("Free", 2) };
        // The indices 0, 4 and 2 are taken. "Own" is free and stays, but its index 0 is not, so it
        // gets the highest plus one, 5.
        Assert.Equal(("Own", 5), Told(TwGeneral.AddWithUniqueNameAndIndex(pets, Named("Own"), "New")));
        // The name is taken and is replaced by the suggested one, while the free index 7 is kept.
        // The next element has no name and finds "New Enemy" in use, so a number is added.
        Assert.Equal(("New Enemy", 7), Told(TwGeneral.AddWithUniqueNameAndIndex(pets, Named("Enemy", 7), "New Enemy")));
        Assert.Equal(("New Enemy1", 8), Told(TwGeneral.AddWithUniqueNameAndIndex(pets, Named(""), "New Enemy")));

        var another = Named("Enemy");
        pets.Add(another);
        // The element is already in the list when it gets its name. "Enemy" and "Enemy1" belong to
        // others, so the first free number is 2.
        TwGeneral.AssignUniqueNameIn(another, pets);
        Assert.Equal("Enemy2", another.NameForInspector);
        // The result follows the order of the list, not of the names, and a name asked for twice
        // returns its element twice.
        Assert.Equal([pets[0], pets[0], pets[2]], TwGeneral.SelectByNames(pets, ["Free", "Enemy", "Enemy"]));

        static (string?, int) Told(Pet pet) => (pet.NameForInspector, pet.IndexForInspector);
    }

    [Fact]
    public void Adding_a_scene_object_to_a_list_of_components_adds_its_component()
    {
        using var world = new World();
        var image = new SceneObject("picture").Add<Image>();
        var images = new List<Image>();
        // A scene object is exchanged for its Image. The calls that follow add nothing: the image
        // is already there, the empty object has none, and a text is no component.
        TwGeneral.TryAdd(images, image.Object);
        TwGeneral.TryAdd(images, image);
        TwGeneral.TryAdd(images, new SceneObject("empty"));
        TwGeneral.TryAdd(images, "text");
        Assert.Equal([image], images);
        Assert.True(TwGeneral.CanAdd(images, image, out _, onlyIfNew: false));
        image.Object.Destroy();
        // Permission to add duplicates does not help a destroyed component.
        Assert.False(TwGeneral.CanAdd(images, image, out _, onlyIfNew: false));
    }

    [Fact]
    public void Sets_and_times_are_the_same_after_saving_and_loading()
    {
        using var world = new World();
        using var log = new LogBook();
        Assert.Equal([5, 3], JsonConvert.DeserializeObject<SerializableHashSet<int>>("[5, 5, 3]")!);
        // The enum values are stored as plain numbers, so renumbering an enum would change the
        // meaning of saved data.
        var stored = JsonConvert.SerializeObject(new SerializableHashSetForEnum<DayOfWeek> { [DayOfWeek.Friday] = true });
        Assert.Equal("""{"_values":[5]}""", stored);
        var days = JsonConvert.DeserializeObject<SerializableHashSetForEnum<DayOfWeek>>(stored)!;
        Assert.True(days[DayOfWeek.Friday]);
        // Setting a value to false removes it from the set instead of storing a false.
        days[DayOfWeek.Friday] = false;
        Assert.Empty(days);

        var interval = new SerializableTimeInterval();
        Assert.Equal(SerializableTimeInterval.State.NeverStarted, interval.GetState());
        interval.Start(TimeSpan.FromSeconds(60));
        interval.SkipSeconds(30);
        interval = JsonConvert.DeserializeObject<SerializableTimeInterval>(JsonConvert.SerializeObject(interval))!;
        Assert.Equal(0.5f, interval.FractionPassed, 3);
        // 30 - 40 puts the interval 10 s before its start. The fraction is held at 0 and the state
        // stays InProgress.
        interval.SkipSeconds(-40);
        Assert.Equal((0f, SerializableTimeInterval.State.InProgress), (interval.FractionPassed, interval.GetState()));
        // An interval without length is done at once with a fraction of 1, so there is no division
        // by zero.
        interval.Start(TimeSpan.Zero);
        Assert.Equal((1f, SerializableTimeInterval.State.Done), (interval.FractionPassed, interval.GetState()));

        SerializableTimeSpan span = TimeSpan.FromSeconds(5);
        span -= TimeSpan.FromSeconds(7);
        Assert.Equal(
            TimeSpan.FromSeconds(-2), JsonConvert.DeserializeObject<SerializableTimeSpan>(JsonConvert.SerializeObject(span)).Value);
        // Has to come before the next line, because reading a date that was never set returns the
        // current local time and logs an error.
        Assert.Empty(log.Errors);
        Assert.Equal(world.Clock.LocalNow, new SerializableDateTime().Value);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_value_that_was_set_replaces_the_default()
    {
        using var world = new World();
        using var log = new LogBook();
        var size = new Fallback.Int();
        Assert.Equal(5, size.Get(5));
        Assert.Empty(log.Errors);
        // Reading ManualValue before it is set returns the default of the type and logs it,
        // whereas Get with a fallback is silent.
        Assert.Equal(0, size.ManualValue);
        Assert.Equal(["Getting unset Int32 Value. Returning default"], log.Errors);
        size.ManualValue = 3;
        // The delegate throws to prove that a fallback is not computed once a value has been set.
        Assert.Equal(3, size.Get(() => throw new InvalidOperationException()));

        var day = new Fallback.EnumValueUndefined();
        // The holder is not tied to an enum type, so the caller names the type again when reading.
        day.SetManualEnum(DayOfWeek.Friday);
        Assert.Equal(DayOfWeek.Friday, day.GetManualEnum<DayOfWeek>());
    }

    [Fact]
    public void Tool_files_stay_inside_the_players_folder()
    {
        using var world = new World();
        using var log = new LogBook();
        // The same location is used for saving and loading, so the bytes are decoded in the form
        // in which they were written.
        var binary = new TwFile.RelativeLocation("tools/looks", "a", asBytes: true);
        TwFile.Save.ToPersistentPath.String(binary, "abc");
        Assert.Equal("abc", TwFile.Load.FromPersistentPath.String(binary));
        TwFile.Save.ToPersistentPath.String(new("tools", "a.b"), "{bad");
        TwFile.Save.ToPersistentPath.String(new("tools", ".hidden"), "");
        Assert.Equal([".hidden", "a.b"], TwFile.Explorer.GetFileNamesFromPersistentFolder("tools"));
        Assert.Equal(["looks"], TwFile.Explorer.GetFolderNamesFromPersistentFolder("tools"));

        // A rooted path, a path through the parent folder and an empty folder to delete are
        // refused with an exception, unlike bad content, which is only logged.
        Assert.Throws<ArgumentException>(() => TwFile.Load.FromPersistentPath.String(new("/etc", "passwd")));
        Assert.Throws<ArgumentException>(() => TwFile.Save.ToPersistentPath.String(new("../other", "a"), "b"));
        Assert.Throws<ArgumentException>(() => TwFile.Delete.InPersistentFolder.DeleteDirectory(""));

        Dog? dog = Named("Rex");
        // The content is not valid JSON. The method returns false, logs one error and leaves the
        // object behind the reference as it was.
        Assert.False(TwFile.Load.FromPersistentPath.TryOverrideFromJson(new("tools", "a.b"), ref dog));
        Assert.Equal("Rex", dog?.NameForInspector);
        Assert.Single(log.Errors);
        TwFile.Delete.InPersistentFolder.DeleteDirectory("tools");
        Assert.Empty(world.Files.List("tools"));
    }

    [Fact]
    public void Objects_can_be_saved_only_in_the_players_folder()
    {
        using var world = new World();
        using var log = new LogBook();
        Dog? dog = Named("Rex");
        Assert.True(new TwFile.Location(TwFile.LocationEnum.PersistantPath, "", "dog").TrySaveJson(dog));
        // Emptied after saving, so the name "Rex" below can only come from the file.
        dog.NameForInspector = "";
        Assert.True(new TwFile.Location(TwFile.LocationEnum.PersistantPath, "", "dog").TryOverrideFromJson(ref dog));
        Assert.Equal("Rex", dog?.NameForInspector);
        // Resources can't be written to: the result is false and the case is logged, without an
        // exception.
        Assert.False(new TwFile.Location(TwFile.LocationEnum.Resources, "", "dog").TrySaveJson(Named("Rex")));
        Assert.Equal(["Case [Resources] for [LocationEnum] is not implemented for Try Save Json"], log.Errors);
    }
}
