namespace Tovlin.Relations.Animations;

/// <summary>The names of the hero's animations, by occasion. Of a list one is drawn by lot.</summary>
public sealed class HeroMoves
{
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

    /// <summary>What he does with a new thing that isn't used like others of its kind, by its key.</summary>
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

/// <summary>Something that the hero does while nothing happens, and the years in which he does it.</summary>
public sealed class WeightedAnimation
{
    public string Animation = "";
    public float Weight;
    public int MinAge;
    public int MaxAge = int.MaxValue;
}
