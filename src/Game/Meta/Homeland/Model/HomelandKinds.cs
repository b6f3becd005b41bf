namespace Game;

public enum FurnitureShopType { Home, Plantation }

public enum ShopItemType { Furniture, Plant, Sculpture, Recommond }

/// <summary>What a purchase is paid with; OTHER are the three materials.</summary>
public enum HomeLandObjectBuyType { DIAMOND = 1, COIN, OTHER }

/// <summary>Themes that hold no furniture of their own.</summary>
public enum HomelandSpecialTheme { All = 1000, Recommend }

public enum HomelandAreaType { Floor = 1, LeftWall, RightWall }

public enum HomeUIState { Normal, Selector, Watch, WareHouse }

/// <summary>One price, or one with diamonds first and one with materials first.</summary>
public enum HomePrices { Choice, Single }

/// <summary>The page's buttons at home, and on a visit.</summary>
public enum HomeDoors { Own, Visiting }

public enum HomeLandJump { DEFAULT, OPEN_VISTOR }
