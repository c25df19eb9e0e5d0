/*
 * Writes objects with a converter that adds the class name, reads them back, and checks that
 * derived classes survive in a field, a list, a dictionary and an array. The same Settings serve
 * both directions, and the small classes below give the converter its cases.
 */
using Newtonsoft.Json;

namespace Tovlin.Game.Tests.Core;

public class DerivedClassesTests
{
    private static readonly JsonSerializerSettings Settings = new() { Converters = { new DerivedClassesConverter<Animal>() } };

    [Fact]
    public void Objects_are_read_as_the_class_that_they_were_written_with()
    {
        // The goose's name looks like a date on purpose: Json.NET by default turns such texts into
        // dates when it reads them into tokens, and the name must come back unchanged.
        var farm = new Farm
        {
            Guard = new Goose { Name = "2024-01-01T00:00:00", Friend = new Animal { Name = "cat" } },
            Herd = [new Animal { Name = "cow" }, new Goose { Name = "gander" }],
            ByDoor = { ["red"] = new Goose { Name = "hen" } },
            Row = [new Goose()],
        };
        var text = JsonConvert.SerializeObject(farm, Settings);
        Assert.StartsWith("""{"Guard":{"_Type":"Goose",""", text);

        var back = JsonConvert.DeserializeObject<Farm>(text, Settings)!;
        Assert.Equal(("2024-01-01T00:00:00", "cat"), (Assert.IsType<Goose>(back.Guard).Name, ((Goose)back.Guard).Friend!.Name));
        Assert.Equal([typeof(Animal), typeof(Goose)], back.Herd.Select(a => a.GetType()));
        Assert.Equal("hen", Assert.IsType<Goose>(back.ByDoor["red"]).Name);
        Assert.IsType<Goose>(Assert.Single(back.Row));
    }

    /// <summary>
    /// The class name in the text comes from outside the family of Animal, so it must not decide
    /// what is created. The other members are still read.
    /// </summary>
    [Theory]
    [InlineData("""{"Name": "cat"}""")]
    [InlineData("""{"_Type": "System.Diagnostics.Process", "Name": "cat"}""")]
    public void Without_a_known_class_name_the_base_class_is_created(string text) =>
        Assert.Equal((typeof(Animal), "cat"), (
            JsonConvert.DeserializeObject<Animal>(text, Settings)!.GetType(), JsonConvert.DeserializeObject<Animal>(text, Settings)!.Name));

    private class Animal
    {
        public string Name = "";
    }

    private sealed class Goose : Animal
    {
        /// <summary>
        /// Declared as the base class inside a derived one, so the converter has to work again
        /// within an object that it is already handling.
        /// </summary>
        public Animal? Friend;
    }

    private sealed class Farm
    {
        public Animal Guard = new();
        public List<Animal> Herd = [];
        public Dictionary<string, Animal> ByDoor = [];
        public Animal[] Row = [];
    }
}
