/*
 * Hands out an experiment's variables as the configuration itself: the constructor fills in the
 * request settings, and the base class fetches, checks and keeps the dictionary, which passes
 * through ParseVariables unchanged.
 */
using Variables = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.QOM;

/// <summary>Gives the variables as they are.</summary>
public sealed class QomRemoteConfigProvider : QomRemoteConfigProviderBase<Variables>
{
    public QomRemoteConfigProvider(
        QOMServiceBase qomService, string experimentName, Variables? attributes, QOMEnvironment environment,
        int maxRetries)
        : base(qomService, experimentName)
    {
        Attributes = attributes;
        Environment = environment;
        MaxRetries = maxRetries;
    }

    protected override Variables ParseVariables(Variables variables) => variables;
}
