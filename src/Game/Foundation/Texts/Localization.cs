namespace Game;

/// <summary>
/// The localisation: every text of the client that is no table's and no server's. The build makes a field for each key of
/// content/texts/Localization.csv (see Localization.targets); it is empty until the texts are loaded.
/// Names that end in "Format" have numbered places to fill.
/// </summary>
public partial class Localization;
