using GameMessages;

namespace Game;

/// <summary>What a dialog is opened for.</summary>
/// <param name="Type">Some templates serve several types.</param>
/// <param name="Data">Its kind is the dialog's own to say; mostly the id of what it is about.</param>
/// <param name="OnSuccess">Called when the player agrees, or when what was agreed on is done.</param>
/// <param name="OnFailure">Called when the player declines.</param>
/// <param name="Data2">More, for the few that need it.</param>
public sealed record Confirmation(ConfirmType Type, object? Data, VoidCallback? OnSuccess, VoidCallback? OnFailure, object? Data2);
