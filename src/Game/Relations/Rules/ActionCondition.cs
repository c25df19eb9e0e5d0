using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Relations.Rules;

public interface IRelationActionCondition;

/// <summary>Written with its <c>"Kind"</c>: <c>Count</c>, <c>GiftPrice</c> or <c>Stat</c>.</summary>
[JsonConverter(typeof(ActionConditionConverter))]
public class ActionCondition : IRelationActionCondition;

/// <summary>The action was done that often this year.</summary>
public sealed class RelationActionCountCondition : ActionCondition
{
    public ActionType ActionType;
    public int Count;

    /// <summary>Holds at each multiple of the count, and not between.</summary>
    public bool Repeatable;
}

/// <summary>Never holds.</summary>
public sealed class RelationActionGiftPriceCondition : ActionCondition
{
    public ActionType ActionType;
    public int Price;
}

/// <summary>A trait lies below or above a threshold. Only one threshold is looked at.</summary>
public sealed class RelationActionStatCondition : ActionCondition
{
    public bool Bigger;
    public int Joy = -1;
    public int Generosity = -1;
    public int Craziness = -1;
    public int Affinity = -1;
    public int Look = -1;
}

internal sealed class ActionConditionConverter : JsonConverter<ActionCondition>
{
    public override bool CanWrite => false;

    public override ActionCondition? ReadJson(JsonReader reader, Type type, ActionCondition? old, bool hasOld, JsonSerializer serializer)
    {
        if (JToken.Load(reader) is not JObject written)
            return null;
        ActionCondition condition = (string?)written["Kind"] switch
        {
            "Count" => new RelationActionCountCondition(),
            "GiftPrice" => new RelationActionGiftPriceCondition(),
            "Stat" => new RelationActionStatCondition(),
            var kind => throw new JsonSerializationException($"There is no condition of the kind \"{kind}\""),
        };
        serializer.Populate(written.CreateReader(), condition);
        return condition;
    }

    public override void WriteJson(JsonWriter writer, ActionCondition? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
