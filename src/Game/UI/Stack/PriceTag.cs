namespace Game;

/// <summary>Marks what something costs, or a button whose price stands beside it: the enter key presses no button that has one.</summary>
public class PriceTag : Component;
