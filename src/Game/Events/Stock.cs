namespace Game;

/// <summary>Whether an event's offer can still be bought.</summary>
public enum Stock { OnSale, SoldOut }
