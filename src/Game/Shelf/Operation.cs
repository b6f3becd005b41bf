namespace Game;

/// <summary>What a switch does to a part of a scene.</summary>
public enum Operation { NONE, ENABLE, DISABLE, DESTROY }
