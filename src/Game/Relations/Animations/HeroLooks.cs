namespace Tovlin.Relations.Animations;

/// <summary>What the hero's figure wears and does: <c>assets/config/HeroLooks.json</c>.</summary>
public sealed class HeroLooks
{
    /// <summary>The figure's outfit for the key of clothes.</summary>
    public Dictionary<string, string> Outfits = [];

    /// <summary>For clothes without an entry.</summary>
    public string UsualOutfit = "";

    /// <summary>How much higher than his head some outfits reach, so that words hang over them.</summary>
    public Dictionary<string, float> TallHats = [];

    public Dictionary<Emotion, string> Faces = [];

    /// <summary>His figure in the first life, in the second and so on; after the last one they come again.</summary>
    public List<string> Figures = [];

    /// <summary>The same with the first grey at his temples.</summary>
    public List<string> FirstGreyFigures = [];

    /// <summary>The same when all his hair turns grey.</summary>
    public List<string> GreyingFigures = [];
    public HeroMoves Hero = new();
    public PartnerMoves Partner = new();

    /// <summary>The outfit of a partner for the key of a relation, and the one for keys without an entry.</summary>
    public Dictionary<string, string> Partners = [];
    public string UsualPartner = "";

    /// <summary>Visitors who come on their own feet, by the names of their pictures.</summary>
    public Dictionary<string, string> Guests = [];

    /// <summary>Those who aren't as tall as everybody else.</summary>
    public Dictionary<string, float> GuestSizes = [];

    /// <summary>What goes on in the room while nothing else happens.</summary>
    public List<Pastime> Pastimes = [];

    /// <summary>Read when somebody is first dressed.</summary>
    public static HeroLooks Loaded => World.Current.Slot<Slot>().Looks;

    public string PartnerOf(string? relationKey) => Partners.GetValueOrDefault(relationKey ?? "", UsualPartner);

    /// <param name="life">Counted from 0.</param>
    /// <param name="age">In years.</param>
    public string FigureOf(int life, int age = 0)
    {
        var figures = age switch
        {
            < PlayerUtils.FirstGreyAge => Figures,
            < PlayerUtils.GreyingAge => FirstGreyFigures,
            _ => GreyingFigures,
        };
        return figures[life % figures.Count];
    }

    public string OutfitOf(string? clothesKey) => Outfits.GetValueOrDefault(clothesKey ?? "", UsualOutfit);

    private sealed class Slot
    {
        public HeroLooks Looks { get; } = World.Current.Resources.Config<HeroLooks>("HeroLooks") ?? new();
    }
}
