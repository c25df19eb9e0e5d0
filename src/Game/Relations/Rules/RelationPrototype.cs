namespace Tovlin.Relations.Rules;

/// <summary>A person as the hero first meets them. Joy and traits go from 0 to 100.</summary>
public sealed class RelationPrototype
{
    /// <summary>The id of the person's row in the table of relationships.</summary>
    public string Id = "";
    public string Name = "";
    public string Key = "";
    public string MainTag = "";
    public float Money;

    /// <summary>The money that the person earns each month.</summary>
    public float Income;
    public int Joy;
    public float Generosity;
    public float Craziness;
    public float Affinity;
    public float Look;

    /// <summary>Added to the level of the main tag.</summary>
    public int BaseLevel;
    public List<RelationInterest> Interests = [];
    public List<RelationBonusPrototype> Bonuses = [];
}

public sealed class RelationInterest
{
    /// <summary>The name of an <see cref="ActionType"/>, or the text key of a gift.</summary>
    public string Key = "";
    public int Value;
}

public enum RelationBonusType
{
    Money = 0,
    Health = 1,
    Joy = 2,
    MaxHealth = 3,
    MaxJoy = 4,
}

public sealed class RelationBonusPrototype
{
    public float Value;
    public RelationBonusType Type;

    /// <summary>The level of the main tag from which the hero gets the bonus.</summary>
    public int TagLevel;
}

public sealed class RelationBonusInfoPrototype
{
    public RelationBonusType Type;
    public string Sprite = "";
    public string Text = "";
}
