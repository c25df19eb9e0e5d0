/*
 * Checks the helpers for textures, sounds and meshes on data small enough to work out by hand.
 * Pixels and samples hold values derived from their own index, so a result shows from which places
 * it was taken. The last test uses one mesh both for finding submeshes and as the hit area of a
 * graphic.
 */
using System.Numerics;
using Tarnwick.Graphics.Procedural;
using Tovlin.Engine.Audio;

namespace Tarnwick.Tests.Foundation.Scenes;

public class MediaTests
{
    [Fact]
    public void Pixels_are_sampled_and_copied_from_the_lower_left()
    {
        using var world = new World();
        // Red holds the index, x + 4 * y. Sampling 2 by 2 takes every second pixel: 0, 2, 8, 10.
        using var texture = PixelTexture.FromPixels(4, 4, [.. Enumerable.Range(0, 16).Select(i => new Color32((byte)i, 0, 0))]);
        Assert.Equal([0, 2, 8, 10], TwEngine.GetPixels32(texture, 2, 2).Select(pixel => pixel.R));

        using var sheet = new DrawnTexture("sheet", 4, 4);
        sheet.CopyFrom(texture);
        using var corner = PixelTexture.FromPixels(2, 2, new Color32[4]);
        // Copying does not scale: the smaller texture gets the 2 by 2 pixels at the lower left.
        Assert.Equal([0, 1, 4, 5], TwEngine.CopyFrom(corner, sheet)!.GetPixels().Select(pixel => pixel.R));
        Assert.Equal(corner.ToPng(), corner.ToPng());
    }

    /// <summary>
    /// At 100 frames a second, 0.5 s is frame 50, which is value 100 with two channels. A duration
    /// of 9 s is cut to the 50 frames left.
    /// </summary>
    [Theory]
    [InlineData(1, 0.25f, 50, 25)]
    [InlineData(2, 0.25f, 100, 50)]
    [InlineData(2, 9, 100, 100)]
    public void A_cut_sound_has_the_requested_part_in_all_channels(int channels, float duration, int first, int count)
    {
        float[] ramp = [.. Enumerable.Range(0, 100 * channels).Select(i => i / 1000f)];
        var clip = new SoundClip("ramp", ramp, channels, 100);
        Assert.Equal(ramp[first..(first + count)], TwEngine.Cut(clip, 0.5f, duration).GetData());
        Assert.InRange(TwEngine.GetLoudestPointInSeconds(clip), 0.98f, 1);
    }

    [Fact]
    public void A_mesh_knows_its_parts_and_takes_pointer_hits_only_on_its_triangles()
    {
        var mesh = new Mesh { SubMeshStarts = { 1, 2 } };
        mesh.Vertices.AddRange(new Vector3[] { new(0, 0, 0), new(0, 40, 0), new(40, 0, 0), new(-40, 0, 0) }
            .Select(place => default(Vertex) with { Position = place }));
        mesh.Triangles.AddRange([(0, 1, 2), (0, 3, 1), (1, 2, 3), (0, 3, 1)]);
        // Triangle 3 has the same corners as triangle 1 and gets its number, 1, although it lies
        // behind the start of submesh 2.
        Assert.Equal([0, 1, 2, 1], Enumerable.Range(0, 4).Select(triangle => TwEngine.GetSubMeshNumber(mesh, triangle)));

        using var world = new World();
        var graphic = TwEngine.Instantiate<RoundedGraphic>();
        TwEngine.AssignMeshAsCollider(graphic, mesh);
        // The point (35, 35) is inside the bounds of the mesh but beyond the slanted edge, where x
        // + y = 40.
        Assert.Equal([true, true, false, false],
            new Vector2[] { new(15, 15), new(-15, 15), new(35, 35), new(0, -5) }.Select(graphic.Hits));
    }
}
