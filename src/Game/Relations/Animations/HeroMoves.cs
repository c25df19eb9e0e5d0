namespace Tovlin.Relations.Animations;

/// <summary>The names of the hero's animations for each occasion. If there is a list, one of it is chosen by chance.</summary>
public sealed class HeroMoves
{
    // What the hero does while nothing else happens, by his mood; "single" means without a partner.
    public List<WeightedAnimation> JoyIdle = [];
    public List<WeightedAnimation> NeutralIdle = [];
    public List<WeightedAnimation> SadnessIdle = [];
    public List<WeightedAnimation> JoySingleIdle = [];
    public List<WeightedAnimation> NeutralSingleIdle = [];
    public List<WeightedAnimation> SadnessSingleIdle = [];

    public List<string> CarBought = [];
    public List<string> HomeBought = [];
    public List<string> FoodBought = [];
    public List<string> GirlBought = [];
    public List<string> GoodThingHappen = [];

    /// <summary>The animations for new things that the hero uses differently from others of their kind, by the key of the thing.</summary>
    public SerializableDictionary<string, string> Things = [];
    public List<string> NormalTalk = [];
    public List<string> AngryTalk = [];
    public SerializableDictionary<string, string?> Emotions = [];
    public string? EducationStart;
    public string? EducationEnd;
    public string? JoyLaugh;
    public string? NeutralLaugh;
    public string? SadSigh;
    public string? Death;
    public string? ShopAnimation;
}

/// <summary>An animation that the hero plays while nothing else happens, and the ages at which he plays it.</summary>
public sealed class WeightedAnimation
{
    public string Animation = "";
    public float Weight;
    public int MinAge;
    public int MaxAge = int.MaxValue;
}
