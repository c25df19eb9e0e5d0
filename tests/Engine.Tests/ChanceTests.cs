/*
 * Checks that random numbers can be replayed from a seed or a saved state and that a world's slots
 * hold one object per type. Slot objects may ask the current world for further ones while they are
 * built, and a new world starts with fresh ones.
 */
namespace Tovlin.Engine.Tests;

public class ChanceTests
{
    [Fact]
    public void Random_numbers_repeat_for_the_same_seed_or_state_and_cover_their_range()
    {
        using var world = new World(new() { Seed = 5 });
        var chance = Chance.Shared;
        var state = chance.State;
        // ToList draws the numbers here, once; a lazy query would draw 3000 new ones in each
        // Count.
        var first = Enumerable.Range(0, 3000).Select(_ => chance.Next(3)).ToList();
        Assert.All(new[] { 0, 1, 2 }, n => Assert.InRange(first.Count(d => d == n), 900, 1100));

        chance.State = state;
        Assert.Equal(first, Enumerable.Range(0, 3000).Select(_ => chance.Next(3)));
        Assert.Equal(new Chance(5).NextDouble(), new Chance(5).NextDouble());
        Assert.Equal(7, chance.Next(7, 8));
        Assert.Equal(2.5f, chance.Between(2.5f, 2.5f));
        // The bounds come in falling order and must work all the same.
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(chance.Between(4, -4), -4, 4));
    }

    private sealed class Outer
    {
        public Inner Inner { get; } = World.Current.Slot<Inner>();
    }

    private sealed class Inner;

    [Fact]
    public void Each_world_has_its_own_slot_objects()
    {
        Outer old;
        using (var world = new World())
        {
            old = world.Slot<Outer>();
            Assert.Same(old, world.Slot<Outer>());
            Assert.Same(old.Inner, world.Slot<Inner>());
        }

        using var next = new World();
        Assert.NotSame(old, next.Slot<Outer>());
    }
}
