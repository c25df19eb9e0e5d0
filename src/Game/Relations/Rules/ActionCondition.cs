using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Relations.Rules;

public interface IRelationActionCondition;

/// <summary>A condition of an action. The configuration gives its <c>"Kind"</c>: <c>Count</c>, <c>GiftPrice</c> or <c>Stat</c>.</summary>
[JsonConverter(typeof(ActionConditionConverter))]
public class ActionCondition : IRelationActionCondition;

/// <summary>Met when the hero has done the action this many times in a year.</summary>
public sealed class RelationActionCountCondition : ActionCondition
{
    public ActionType ActionType;
    public int Count;

    /// <summary>Whether the condition is met only at multiples of the count.</summary>
    public bool Repeatable;
}

/// <summary>Not supported, so it is never met.</summary>
public sealed class RelationActionGiftPriceCondition : ActionCondition
{
    public ActionType ActionType;
    public int Price;
}

/// <summary>Met when a trait is below or above a threshold. Only one threshold is checked.</summary>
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
