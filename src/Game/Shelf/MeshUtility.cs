using System.Runtime.InteropServices;

namespace Game;

public static class MeshUtility
{
    /// <summary>A strip of triangles along points. The lists are filled anew: two places and texture coordinates a point, one on each side.</summary>
    public static void SampleStripMesh(List<Vector3> sampler, float width, List<Vector3> pos, List<Vector2> uv, List<int> triangles)
    {
        pos.Clear();
        uv.Clear();
        triangles.Clear();
        ReadOnlySpan<Vector3> points = CollectionsMarshal.AsSpan(sampler);
        if (points.Length < 2) return;

        float total = 0;
        for (int i = 1; i < points.Length; i++) total += Vector3.Distance(points[i - 1], points[i]);
        float along = 0;
        for (int i = 0; i < points.Length; i++)
        {
            if (i > 0) along += Vector3.Distance(points[i - 1], points[i]);
            // A point's direction is the middle of those before and after it.
            Vector3 tangent = Direction(points, Math.Min(i, points.Length - 2)) + Direction(points, Math.Max(i - 1, 0));
            Vector3 side = Unit(Vector3.Cross(-Vector3.UnitZ, tangent)) * width / 2;
            pos.Add(points[i] + side);
            pos.Add(points[i] - side);
            uv.Add(new Vector2(0, along / total));
            uv.Add(new Vector2(1, along / total));
        }
        for (int v = 0; v < pos.Count - 2; v += 2) triangles.AddRange([v, v + 1, v + 3, v, v + 3, v + 2]);
    }

    static Vector3 Direction(ReadOnlySpan<Vector3> points, int segment) => Unit(points[segment + 1] - points[segment]);
    static Vector3 Unit(Vector3 v) => v == Vector3.Zero ? v : Vector3.Normalize(v);
}
