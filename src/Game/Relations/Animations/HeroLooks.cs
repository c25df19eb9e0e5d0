namespace Tovlin.Relations.Animations;

/// <summary>How the hero, his partner and his guests look and move. The data is in <c>assets/config/HeroLooks.json</c>.</summary>
public sealed class HeroLooks
{
    /// <summary>The outfits of the hero's figure, by the key of his clothes.</summary>
    public Dictionary<string, string> Outfits = [];

    /// <summary>The outfit for clothes without an entry.</summary>
    public string UsualOutfit = "";

    /// <summary>How far some outfits reach above the hero's head. Speech bubbles leave room for that.</summary>
    public Dictionary<string, float> TallHats = [];

    public Dictionary<Emotion, string> Faces = [];

    /// <summary>The hero's figure in the first life, in the second and so on. After the last one they start again.</summary>
    public List<string> Figures = [];

    /// <summary>
    /// The hero's figures with grey temples, from <see cref="PlayerUtils.FirstGreyAge"/> on, in the order of <see cref="Figures"/>.
    /// </summary>
    public List<string> FirstGreyFigures = [];

    /// <summary>
    /// The hero's figures with grey hair, from <see cref="PlayerUtils.GreyingAge"/> on, in the order of <see cref="Figures"/>.
    /// </summary>
    public List<string> GreyingFigures = [];
    public HeroMoves Hero = new();
    public PartnerMoves Partner = new();

    /// <summary>The outfits of partners, by the key of the relationship. <see cref="UsualPartner"/> is for keys without an entry.</summary>
    public Dictionary<string, string> Partners = [];
    public string UsualPartner = "";

    /// <summary>The outfits of guests that have a figure, by the key of the guest. Other guests are shown as pictures.</summary>
    public Dictionary<string, string> Guests = [];

    /// <summary>The sizes of guests that are smaller than an adult, by the key of the guest. An adult has the size 1.</summary>
    public Dictionary<string, float> GuestSizes = [];

    /// <summary>What the hero and his partner do in the room while nothing else happens.</summary>
    public List<Pastime> Pastimes = [];

    /// <summary>The data of this game. It is loaded on the first use.</summary>
    public static HeroLooks Loaded => World.Current.Slot<Slot>().Looks;

    public string PartnerOf(string? relationKey) => Partners.GetValueOrDefault(relationKey ?? "", UsualPartner);

    /// <param name="life">The number of the life, counted from 0.</param>
    /// <param name="age">The hero's age in years.</param>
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
