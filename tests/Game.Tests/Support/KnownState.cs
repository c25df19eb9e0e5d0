using System.Collections;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Support;

/// <summary>Describes the state of a game with a line for each value, so that two games can be compared.</summary>
internal static class KnownState
{
    public static IEnumerable<string> Lines(Context context) =>
        Saved(context.Api.PersistentData.Collect()).Descendants().OfType<JValue>().Select(value => $"saved {value.Path} = {value}")
            .Concat(Below("", context.DynamicData, new(ReferenceEqualityComparer.Instance)));

    /// <summary>Describes what is visible in the scene: parts, words and pictures.</summary>
    public static IEnumerable<string> Scene(World world) => Seen("", world.Root);

    private static IEnumerable<string> Seen(string path, SceneObject part)
    {
        if (!part.ActiveSelf)
            return [];
        path += $"/{part.Name}";
        var text = part.Get<Label>()?.Text;
        var picture = part.Get<Image>()?.Sprite?.Name;
        var alpha = part.Get<Group>()?.Alpha;
        return part.Children.SelectMany(child => Seen(path, child)).Prepend($"scene {path}: {text} {picture} {alpha:0.0}");
    }

    public static JObject Saved(PersistentData data) => JObject.Parse(SaveService.SerializeObject(data));

    private static IEnumerable<string> Below(string path, object? value, HashSet<object> seen) => value switch
    {
        null or bool or string => [$"{path} = {value}"],
        IFormattable simple => [$"{path} = {simple.ToString(null, CultureInfo.InvariantCulture)}"],
        IId row => [$"{path} = {row.ID}"],
        _ when !seen.Add(value) => [],
        IDictionary map => map.Keys.Cast<object>().SelectMany(key => Below($"{path}.{key}", map[key], seen)),
        IEnumerable list => list.Cast<object?>().SelectMany((item, index) => Below($"{path}[{index}]", item, seen)),
        _ when IsState(value.GetType()) =>
            Fields(value.GetType()).SelectMany(field => Below($"{path}.{field.Name}", field.GetValue(value), seen)),
        _ => value.GetType().GetProperty("CurrentValue") is { } now ? Below(path, now.GetValue(value), seen) : [],
    };

    /// <summary>
    /// Whether the fields of this type belong to the state. Parts of the scene don't, nor do the objects that lead from there to the rest
    /// of the game.
    /// </summary>
    private static bool IsState(Type type) =>
        AssemblyLayers.Below(typeof(Context).Assembly).Contains(type.Assembly)
        && !typeof(Component).IsAssignableFrom(type) && !typeof(IService).IsAssignableFrom(type)
        && type != typeof(Context) && type != typeof(Services) && type != typeof(StaticData) && type != typeof(Events);

    private static IEnumerable<FieldInfo> Fields(Type? type) => type is null ? [] : Fields(type.BaseType).Concat(type.GetFields(
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
}
