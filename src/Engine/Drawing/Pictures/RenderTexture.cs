namespace Engine;

/// <summary>A render target: a picture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, target: true);
