using System.Runtime;
using System.Xml.Linq;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using Tovlin.App.Data;
using Tovlin.Core.Tables;

namespace Tovlin.Desktop;

/// <summary>
/// Most of a start is the runtime getting to know code and classes. Other cores can do that while the window opens; none of it
/// touches the game, which only finds the work done.
/// </summary>
internal static class WarmUp
{
    public static void Begin(string dataFolder)
    {
        // What had to be compiled during the last start is compiled beside this one.
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile("start.cache");
        Task.Run(LearnTables);
        Task.Run(LearnTemplatesAndSaves);
    }

    private static void LearnTables()
    {
        TableJson.ReadList<GeneralSettingPrototype>("nothing", """[{"Id": "", "Value": ""}]""");
        Learn(typeof(PersistentData).Assembly.GetExportedTypes().Where(type => type.IsAssignableTo(typeof(IId))));
    }

    private static void LearnTemplatesAndSaves()
    {
        XDocument.Parse("""<view name=""><node/></view>""", LoadOptions.SetLineInfo);
        JObject.Parse("""{"list": [0.5, 1, ""]}""");
        Learn([typeof(PersistentData)]);
    }

    /// <summary>These classes and all that they hold, as the reader of JSON sees them.</summary>
    private static void Learn(IEnumerable<Type> types)
    {
        var resolver = new JsonSerializer().ContractResolver;
        var (waiting, known) = (new Queue<Type?>(types), new HashSet<Type>());
        while (waiting.TryDequeue(out var type))
        {
            if (type is not { ContainsGenericParameters: false } || !known.Add(type))
                continue;
            IEnumerable<Type?> held = resolver.ResolveContract(type) switch
            {
                JsonObjectContract record => record.Properties.Where(member => member.Writable).Select(member => member.PropertyType),
                JsonArrayContract list => [list.CollectionItemType],
                JsonDictionaryContract map => [map.DictionaryValueType],
                _ => [],
            };
            foreach (var inner in held)
                waiting.Enqueue(inner);
        }
    }
}
