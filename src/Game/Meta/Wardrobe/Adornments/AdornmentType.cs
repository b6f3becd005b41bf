namespace Game;

/// <summary>The kinds of <see cref="Adornment"/>. Their numbers travel in the request that buys one.</summary>
public enum AdornmentType { None, Pendant, Decoration, Wing, TailPipe, Body }
