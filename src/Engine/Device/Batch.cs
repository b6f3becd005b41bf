namespace Engine;

/// <summary>Triangles that share a texture. The indices are unsigned and count from the first vertex.</summary>
public readonly record struct Batch(Vertex[] Vertices, int FirstVertex, int VertexCount, short[] Indices, int FirstIndex, int IndexCount);
