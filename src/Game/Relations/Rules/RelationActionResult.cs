namespace Tovlin.Relations.Rules;

/// <summary>A possible result of an action. The object is used again and again; its last two fields are those of the last use.</summary>
public sealed class RelationActionResult
{
    public string Text = "";

    /// <summary>The least success with which this result is chosen.</summary>
    public float Success;
    public string Sprite = "";
    public List<RelationActionResultReward> Rewards = [];
    public float ResultValue;
    public List<RelationGeneratedReward>? GeneratedRewards;
}

public sealed class RelationActionResultReward
{
    public ActionResultType Type;

    /// <summary>A number or, for a new main tag, its name.</summary>
    public string Value = "";
}

/// <summary>A reward with the amount for one use of an action.</summary>
public sealed class RelationGeneratedReward
{
    public ActionResultType Type;
    public float FloatValue;
    public string StringValue = "";
    public string? VisualValue;
}

public enum ActionResultType
{
    AddMoney = 0,
    SpentMoney = 1,
    AddRelationJoy = 2,
    RemoveRelationJoy = 3,
    AddRelationGenerosity = 4,
    RemoveRelationGenerosity = 5,
    AddAdditionalTag = 6,
    RemoveAdditionalTag = 7,
    ReplaceMainTag = 8,
    AddRelationAffinity = 9,
    RemoveRelationAffinity = 10,
    AddRelationCraziness = 11,
    RemoveRelationCraziness = 12,
    AddRelationLook = 13,
    RemoveRelationLook = 14,
}
