namespace Game;

/// <summary>
/// Both walls of a room of any size, from the drawing of the smallest: stretched as a whole they would lose their slant.
/// Its pivot is the top of the rear corner.
/// </summary>
public class HomelandWalls : Image
{
    /// <summary>How far a wall falls for each unit across.</summary>
    const float c_Slant = .5f;

    /// <summary>The line around the drawing, which is left out where it meets itself.</summary>
    const float c_Outline = 4;

    protected override void Build(MeshBuilder mesh)
    {
        if (Sprite is not { } paper) return;
        (Vector2 from, Vector2 to) = SpriteMesh.Use(mesh, paper, 1);
        float drawn = paper.Size.X / 2, height = paper.Size.Y - drawn * c_Slant, length = Owner.Size.X / 2;
        int lengths = Math.Max(1, (int)MathF.Round(length / drawn));
        uint color = Vertex.Pack(Tinted);
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < lengths; i++)
            {
                Span<Vertex> corners = mesh.Quad();
                (corners[0], corners[1]) = (Corner(side, i, 0, 0), Corner(side, i, 1, 0));
                (corners[2], corners[3]) = (Corner(side, i, 1, height), Corner(side, i, 0, height));
            }

        Vertex Corner(int side, int nth, int end, float down)
        {
            float across = (nth + end) * length / lengths, inset = nth + end == 0 || nth + end == lengths ? 0 : c_Outline;
            float along = end == 0 ? inset : drawn - inset;
            Vector2 inDrawing = new(drawn + side * along, along * c_Slant + down);
            return new(new(side * across, -across * c_Slant - down), color, from + (to - from) * inDrawing / paper.Size);
        }
    }
}
