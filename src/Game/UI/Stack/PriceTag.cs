namespace Game;

/// <summary>Marks what something costs: the enter key presses no button that has one.</summary>
public class PriceTag : Component;
