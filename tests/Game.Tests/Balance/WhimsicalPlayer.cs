namespace Tovlin.Game.Tests.Balance;

/// <summary>A player who chooses a random page and does something there that he can pay for, whether it makes sense or not.</summary>
internal sealed class WhimsicalPlayer(QuietGame game, Chance chance) : IPlayer
{
    private readonly IReadOnlyList<Func<IEnumerable<Deed>>> pages = new Choices(game).Pages;

    public Deed? Choose()
    {
        var purse = game.Data.Currency.Money.Value;
        List<Deed> possible = [.. pages[chance.Next(pages.Count)]().Where(deed => deed.Price <= purse)];
        return possible.Count == 0 ? null : possible[chance.Next(possible.Count)];
    }

    public bool IsShortOfMoney() => false;

    public void Leave()
    {
    }
}
